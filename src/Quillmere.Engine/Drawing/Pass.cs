using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>What one camera shows: a run of quads, four vertices each.</summary>
/// <param name="Camera">From the vertices' positions to the screen, -1 to 1 on both axes with y upwards.</param>
/// <param name="First">The first quad.</param>
/// <param name="Count">The number of quads.</param>
/// <param name="ComesNear">See <see cref="CameraView.ComesNear"/>.</param>
public readonly record struct Pass(Matrix4x4 Camera, int First, int Count, bool ComesNear);
