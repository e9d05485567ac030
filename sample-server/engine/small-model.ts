/** A box standing on the floor: where its middle is, and how wide, high and deep it is, in metres. */
export interface Box {
  at: [x: number, z: number];
  size: [width: number, height: number, depth: number];
}

const CORNERS = [0, 1, 2, 3, 4, 5, 6, 7].flatMap((n) => [n & 1, (n >> 1) & 1, n >> 2].map((side) => side - 0.5));
const SIDES = [
  0, 2, 3, 0, 3, 1, 4, 5, 7, 4, 7, 6, 0, 1, 5, 0, 5, 4, 2, 6, 7, 2, 7, 3, 0, 4, 6, 0, 6, 2, 1, 3, 7, 1, 7, 5,
];

/** A 3D model of boxes, as a glb file is sent: one cube, drawn in each box's size and place. */
export function modelOf(boxes: Box[]): Response {
  const corners = Buffer.from(new Float32Array(CORNERS).buffer);
  const cube = Buffer.concat([corners, Buffer.from(SIDES)]);
  const scene = {
    asset: { version: "2.0" },
    scene: 0,
    scenes: [{ nodes: boxes.map((_, index) => index) }],
    nodes: boxes.map(({ at: [x, z], size }) => ({ mesh: 0, scale: size, translation: [x, size[1] / 2, z] })),
    meshes: [{ primitives: [{ attributes: { POSITION: 0 }, indices: 1, material: 0 }] }],
    materials: [{ doubleSided: true }],
    accessors: [
      { bufferView: 0, componentType: 5126, count: 8, type: "VEC3", min: [-0.5, -0.5, -0.5], max: [0.5, 0.5, 0.5] },
      { bufferView: 1, componentType: 5121, count: SIDES.length, type: "SCALAR" },
    ],
    bufferViews: [
      { buffer: 0, byteOffset: 0, byteLength: corners.length },
      { buffer: 0, byteOffset: corners.length, byteLength: SIDES.length },
    ],
    buffers: [{ byteLength: cube.length }],
  };
  const json = JSON.stringify(scene);
  const chunks = [chunk("JSON", Buffer.from(json.padEnd(Math.ceil(json.length / 4) * 4))), chunk("BIN\0", cube)];
  const length = chunks.reduce((sum, part) => sum + part.length, 12);
  const file = Buffer.concat([Buffer.from("glTF"), wordOf(2), wordOf(length), ...chunks]);
  return new Response(file, { headers: { "content-type": "model/gltf-binary" } });
}

const wordOf = (value: number) => Buffer.from(new Uint32Array([value]).buffer);

const chunk = (type: string, content: Buffer) => Buffer.concat([wordOf(content.length), Buffer.from(type), content]);
