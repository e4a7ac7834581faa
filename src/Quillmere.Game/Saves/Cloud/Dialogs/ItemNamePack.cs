/*
 * Shows the name of one packet during a transfer and removes itself afterwards. Init places the
 * row in its container and makes it active; complate or Hide then starts a fade that ends by
 * destroying the scene object. The active flag is true only from Init until a fade begins, which
 * tells the owner whether the row still has to be ended.
 */
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;

namespace Quillmere.Saves;

/// <summary>The line of the packet that is on its way.</summary>
public sealed class ItemNamePack : Component
{
    public Label name = null!;

    /// <summary>Its look when it has arrived, and before.</summary>
    public List<SceneObject> state = [];

    public bool active { get; private set; }

    public void Init(string packetName, SceneObject container)
    {
        ShowArrived(false);
        name.Text = packetName;
        SceneObject.SetParent(container, keepPlace: false);
        (SceneObject.LocalPosition, SceneObject.LocalScale, SceneObject.Active) = (Vector3.Zero, Vector3.One, true);
    }

    /// <summary>Floats up and away.</summary>
    public void complate()
    {
        const float Seconds = 0.5f;
        Stage.Motions.Change(SceneObject, 0, 100, new Pace(Seconds, Ease.InOutQuad), y => SceneObject.LocalPosition = new Vector3(0, y, 0));
        Fade(Seconds);
    }

    public void Hide() => Fade(0.1f);

    private void Fade(float seconds)
    {
        // Clears active at the start of the fade, not at its end, so that an owner who checks the
        // flag does not start a second fade.
        ShowArrived(true);
        Stage.Motions.Change(SceneObject, 1, 0, new Pace(seconds, Ease.Linear), opacity => Get<Widget>()!.Opacity = opacity);
        Stage.Motions.Call(SceneObject, seconds, () => SceneObject.Destroy());
    }

    /// <summary>
    /// Needs two entries in state: 0 is shown after arrival, 1 before it.
    /// </summary>
    private void ShowArrived(bool hasArrived) => (state[0].Active, state[1].Active, active) = (hasArrived, !hasArrived, !hasArrived);
}
