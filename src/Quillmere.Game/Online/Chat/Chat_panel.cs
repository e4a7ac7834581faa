/*
 * Moves the chat drawer between two points, fills its list with rows from a pool and steers the
 * scroll bar. OnNewTextMessage stores a message and AddItem gives it a row below the earlier ones.
 * OnStep closes the drawer on a touch beside it and lets the bar drift while a new row slides in,
 * unless the player holds the list or has only just let go. Delayscrol, AddItem and ShowNewest set
 * the state that OnStep reads for this.
 */
using System.Numerics;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Online;

/// <summary>The chat's drawer at the side of the screen. It shows what it is told, and neither connects nor sends.</summary>
public sealed class Chat_panel : Component
{
    private const int MessagesInView = 4;
    private const float ItemsComeFrom = -1600;
    private const float DriftPerSecond = 10;
    private const float SecondsOfHold = 4;

    public TypeTap _type;

    /// <summary>The look of a tab when it is chosen, and when it is not.</summary>
    public List<SceneObject> _tap1Object = [];

    public List<SceneObject> _tap2Object = [];
    public Template _tempItem = null!;
    public ScrollView _scroll = null!;
    public SceneObject _buttonChat = null!;
    public TextField messageInputField = null!;
    public Widget _rootButtonChat = null!;
    public Button _ButtonChat = null!;
    public SceneObject _chatPanel = null!;

    /// <summary>Where the drawer is hidden, and where it is shown.</summary>
    public List<SceneObject> _chatPanelPoints = [];

    private readonly List<Chat_Item> _pool = [];
    private readonly List<TextMessage> _listMessages = [];
    /// <summary>
    /// The summed height of the rows so far: after rows of 180 and 260 the next one goes to y -440.
    /// </summary>
    private float _posVirsual;
    private bool _isRefreshing;

    /// <summary>True while the player holds the list, false in the seconds after that.</summary>
    private bool? _isDelayScroll;

    private float _delayscroll;

    public enum TypeTap { Global, Local }

    /// <summary>
    /// Counts stored messages, not rows, and first holds at the fifth. A row made by calling
    /// AddItem directly doesn't count.
    /// </summary>
    private bool IsOverfull => _listMessages.Count > MessagesInView;

    protected override void OnEnable()
    {
        _buttonChat.Active = false;
        // Ends a wait left from an earlier enabling, so that only one routine decides about the
        // button.
        StopAllRoutines();
        StartRoutine(ShowButtonInCamp());
    }

    protected override void OnStart()
    {
        OndesableConnection();
        RefrashTap();
    }

    protected override void OnStep()
    {
        foreach (var touch in Stage.Input.Touches)
        {
            // On a screen 1000 wide, a touch that ends at x 600 closes the drawer and one at 500
            // doesn't. Read from right to left, 600 counts as 400 and leaves it open.
            if (touch.Phase == TouchPhase.Ended && FromStart(touch.Position.X) > Stage.Screen.Width / 2)
                OnChatHide();
        }

        // The time adds up only while the state is false, since && stops before the sum otherwise.
        // Past the limit the state becomes null, which lets the bar drift again.
        if (_isDelayScroll == false && (_delayscroll += Stage.Clock.Delta) > SecondsOfHold)
            (_isDelayScroll, _delayscroll) = (null, 0);
        else if (_isDelayScroll is null && _isRefreshing)
            _scroll.bar!.Value += Stage.Clock.Delta * (IsOverfull ? DriftPerSecond : -DriftPerSecond);
    }

    public void OnChatShow()
    {
        Reports.Info("OnChatShow");
        // SlideTo never deactivates the drawer, so one that was opened before slides on from where
        // it stands.
        if (!_chatPanel.Active)
            (_chatPanel.Active, _chatPanel.Position) = (true, _chatPanelPoints[0].Position);
        SlideTo(_chatPanelPoints[1]);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Bundle_PageFlipSound, BundlePlayTypeID.Random);
    }

    public void OnChatHide() => SlideTo(_chatPanelPoints[0]);

    public void ChooseTap(TypeTap type)
    {
        _type = type;
        RefrashTap();
    }

    public void RefrashTap()
    {
        // Entry 0 is the chosen look and entry 1 the other, so Global lights entry 0 of the first
        // tab and entry 1 of the second.
        _tap1Object[0].Active = _tap2Object[1].Active = _type == TypeTap.Global;
        _tap1Object[1].Active = _tap2Object[0].Active = _type != TypeTap.Global;
    }

    public void StartService()
    {
        if (LoginManager.IsAvailableInternet)
            MessageTavin.Toast("Chat/NoServer");
        else
            Notices.Tell("Error", "Dialogs/Online_Connection_Error");
    }

    public void OndesableConnection() => OnConnected(isSucced: false);

    public void OnConnected(bool isSucced)
    {
        messageInputField.IsUsable = _ButtonChat.Enabled = isSucced;
        _rootButtonChat.Opacity = isSucced ? 1 : 0.5f;
    }

    public void OnConnectionLost() => OndesableConnection();

    public void OnNewTextMessage(TextMessage message)
    {
        _listMessages.Add(message);
        AddItem(message);
    }

    public Chat_Item AddItem(TextMessage c)
    {
        // y is taken before _posVirsual grows, and so marks where this row belongs.
        var (item, y) = (GetObject(), _posVirsual);
        // DateTime throws on ticks outside its range, so a date of -5 is shown as tick 0.
        item.Init(c.senderName, c.content, new DateTime(Math.Clamp(c.date, 0, DateTime.MaxValue.Ticks)), c.pictureProfile);
        item.SceneObject.LocalPosition = new Vector3(ItemsComeFrom, -y, 0);
        // SizeHeight is set by Init, so this has to come after it.
        _posVirsual += item.SizeHeight;
        _isRefreshing = true;
        Stage.Motions.MoveTo(item.SceneObject, new Vector2(0, -y), new Pace(0.5f, Ease.InOutQuad) { Local = true, OnPass = ShowNewest });
        return item;
    }

    /// <summary>
    /// Either call restarts the count, so letting go again gives the full hold.
    /// </summary>
    public void Delayscrol(bool act) => (_isDelayScroll, _delayscroll) = (act, 0);

    /// <summary>Persian mirrors the drawer, and with it the half of the screen beside it.</summary>
    private float FromStart(float x) => Stage.Widgets.IsRightToLeft ? Stage.Screen.Width - x : x;

    private IEnumerator<Wait> ShowButtonInCamp()
    {
        yield return Wait.Seconds(1);
        _buttonChat.Active = Game.InHomeCampArea && !Game.InAwayLevel;
    }

    private void SlideTo(SceneObject point) => Stage.Motions.MoveTo(_chatPanel, point.Position, new Pace(seconds: 1));

    private void ShowNewest() => (_scroll.bar!.Value, _isRefreshing) = (IsOverfull ? 1 : 0, false);

    private Chat_Item GetObject()
    {
        if (_pool.Find(static item => !item.SceneObject.Active) is not { } item)
            _pool.Add(item = _tempItem.Create(_scroll.content).Get<Chat_Item>()!);
        // Marks the row as taken; left inactive, it would be handed out again for the next
        // message.
        item.SceneObject.Active = true;
        return item;
    }
}
