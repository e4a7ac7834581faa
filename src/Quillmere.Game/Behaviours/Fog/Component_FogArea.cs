using System.Numerics;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Behaviours;

/// <summary>
/// One bank of fog, with the face over it that says what drives it away: enough dragon power, money too for some, or a key.
/// </summary>
public sealed partial class Component_FogArea : Component
{
    private const float FaceAboveMiddle = 0.4f;

    // The face over fog that a key opens has none of these.
    public SceneObject? InfoIcon;
    public SceneObject? ExclamationIcon;
    public Component_GameObjBaseAnimTween? TweenPulser;

    /// <summary>What the fog asks for, and how much of it is there.</summary>
    public Localization_TextObjectToggler? TextObjectToggler;

    /// <summary>Says that a tap will do now.</summary>
    public Localization_TextObjectToggler? TapToUnlockToggler;

    private DrawnObject _face = null!;
    private Component_ProgressMeter? _meter;

    public FogGroupID m_fogGroup { get; private set; }

    /// <summary>None where a key opens the fog.</summary>
    public Goal? m_fogGoal { get; private set; }

    /// <summary>The fog that still lies, a piece for each cell.</summary>
    public List<DrawnObject> Fog { get; } = [];

    public bool isKeyedFog => m_fogGoal is null;

    private float ShareDone => (float)m_fogGoal!.TimesDoneSoFar / m_fogGoal.TimesToComplete;

    public bool Init(FogGroupID fogGroup, Level level)
    {
        (_face, m_fogGroup) = (Get<DrawnObject>()!, fogGroup);
        if (level.FogGoals.TryGetValue(fogGroup, out var goal))
            m_fogGoal = goal;
        Enabled = false; // until it clears
        TapToUnlockToggler?.SetText_ByLocKey(IsAnyPremiumType() ? "Script/PremiumFog_UnlockNow" : "Script/Fog_TapToUnlock");
        UpdateCountText();
        UpdateIconAndTextColor();
        return true;
    }

    public void Add(DrawnObject fogObject) => Fog.Add(fogObject);

    /// <summary>Over the middle of the fog.</summary>
    public void LockInFinalPosition()
    {
        var sum = Vector2.Zero;
        foreach (var piece in Fog)
            sum += piece.Position2D;
        if (Fog.Count > 0)
            _face.SetRootPosition(sum / Fog.Count + new Vector2(0, FaceAboveMiddle));
    }

    public void UpdateCountText()
    {
        if (m_fogGoal is null)
            return;

        if (LocalizeDetect.IsRight2Left)
            TextObjectToggler?.SetText_ByLocKey(m_fogGoal.m_locKey_text, unlocalizedPrepend: m_fogGoal.CountLabelText + " ");
        else
            TextObjectToggler?.SetText_ByLocKey(m_fogGoal.m_locKey_text, unlocalizedAppend: " " + m_fogGoal.CountLabelText);
        if (_meter.IsAlive())
            _meter.ProgressBarSlider?.Value = ShareDone;
    }

    /// <summary>The goal has been reached; a tap now lifts the fog.</summary>
    public void GoalComplete()
    {
        UpdateIconAndTextColor();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_FogAreaCompleted);
        TomeTip.ShowGameTip(GameTipTypeID.Tip_EvilFog);
    }

    /// <summary>Lifts the fog once its goal is reached, or the islet below is the player's. Until then it tells what is missing.</summary>
    public void Tapped()
    {
        if (m_fogGoal is not { } goal || _isClearing)
            return;

        var islet = Islet.Of(goal.GoalType);
        if (islet is not null)
            _face.Deselect(moveCenterForce: false); // other fog stays selected, or the tap that closes its panel would open it again
        if (islet?.IsOwned ?? goal.Complete)
            Unfog();
        else if (!InLevel_UIEventHandler.Exists)
            return;
        else if (islet is null)
            InLevel_UIEventHandler.Instance.TryShowFogGoalInfoPanel(this);
        else
            InLevel_UIEventHandler.Instance.TryShowPremiumLandFogGoalInfoPanel(goal.Complete, islet.ShopName);
    }

    public bool IsPremium() => m_fogGoal?.GoalType == GameActionTypeID.PremiumLand;

    public bool IsPremium2() => m_fogGoal?.GoalType == GameActionTypeID.PremiumLand2;

    public bool IsPremium3() => m_fogGoal?.GoalType == GameActionTypeID.PremiumLand3;

    /// <summary>The land below must be bought.</summary>
    public bool IsAnyPremiumType() => IsPremium() || IsPremium2() || IsPremium3();

    private void UpdateIconAndTextColor()
    {
        if (m_fogGoal is null)
            return;

        var isComplete = m_fogGoal.Complete;
        InfoIcon?.Active = !isComplete;
        TextObjectToggler?.SceneObject.Active = !isComplete;
        ExclamationIcon?.Active = isComplete;
        TapToUnlockToggler?.SceneObject.Active = isComplete;
        TweenPulser?.Enabled = isComplete;
        if (isComplete)
            KillProgressMeter();
    }
}
