/*
 * Registers itself on creation as the ObjContainer of the DrawnObject directly above, through
 * which others, such as Component_TomeTipObj, switch the part on and off.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Shows or hides a part of the board object above it, such as a question mark.</summary>
public sealed class Component_ObjectContainer : Component
{
    public SceneObject? m_object;

    /// <summary>
    /// Does nothing when no part is set, so callers need not check.
    /// </summary>
    public void SetActive(bool active) => m_object?.Active = active;

    public void ActivateObject() => SetActive(true);

    public void DeactivateObject() => SetActive(false);

    protected override void OnCreate()
    {
        // Only the direct parent is searched; one level deeper ends in the report.
        if (SceneObject.Parent?.Get<DrawnObject>() is { } owner)
            owner.ObjContainer = this;
        else
            ErrorSink.Report(
                "Component_ObjectContainer is trying to find its DrawnObject but it cannot find it. Make sure this is exactly one step "
                    + "below the DrawnObject in the hierarchy, or update the functionality of how we search for the DrawnObject.");
    }
}
