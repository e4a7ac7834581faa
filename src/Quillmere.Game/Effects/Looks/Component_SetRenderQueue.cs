using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Effects;

/// <summary>Draws one renderer before or after everything else in the world.</summary>
public sealed class Component_SetRenderQueue : Component
{
    /// <summary>The number of all that has no other.</summary>
    public const int k_DEFAULT_RENDER_QUEUE = 3000;

    public int m_renderQueue = k_DEFAULT_RENDER_QUEUE;

    /// <summary>Only before the first frame.</summary>
    public void Init(int renderQueue) => m_renderQueue = renderQueue;

    protected override void OnStart() => SceneObject.Get<Renderer>()?.Queue = m_renderQueue - k_DEFAULT_RENDER_QUEUE;
}
