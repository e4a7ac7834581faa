using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Something that the guide says for a while.</summary>
public abstract class SpeechBubble : Component
{
    /// <summary>Hidden earlier, it forgets about it.</summary>
    public void HideAfter(float seconds)
    {
        StopAllRoutines();
        StartRoutine(Hide(seconds));
    }

    private IEnumerator<Wait> Hide(float seconds)
    {
        yield return Wait.Seconds(seconds);
        SceneObject.Active = false;
    }
}
