/*
 * Lays gifts out as a row of cards, of which the grid shows one page at a time. InitFromDefinition
 * makes the cards and has Arrange place them; NavigateItem starts Turn, which calls Arrange each
 * frame with a page between the old and the new one. _pageIndex is the page aimed at, and
 * _isTweening holds off further turns until the slide is over.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Backend.Crm.Redeeming;

/// <summary>All that the player got of one kind.</summary>
public readonly record struct CRMRedeemPayloadData(string id, int amount)
{
    public override string ToString() => $"id: {id}, amount: {amount}";
}

/// <summary>Shows gifts side by side, three at a time.</summary>
public sealed class CRMRedeemItemModal : Component, IModalDialog
{
    private const int PerPage = 3;
    private const float TurnSeconds = 0.4f;

    public Component_View_UITransition transition = null!;

    /// <summary>Three cells wide; it cuts off what slides out of it.</summary>
    public Panel grid = null!;

    public SceneObject leftButton = null!;
    public SceneObject rightButton = null!;

    private readonly List<CRMRedeemItemModalElement> _items = [];
    private int _pageIndex;
    private bool _isTweening;

    /// <summary>As English reads: Persian turns its pages the other way.</summary>
    public enum Direction { Left, Right }

    public IReadOnlyList<CRMRedeemItemModalElement> View_MenuItems => _items;

    private float CellWidth => grid.Width / PerPage;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        RemoveAllItems();
        // Gifts of 5 and 3 with the same id become one card of 8. Gifts without an id share a
        // card, and a definition of another type gives none.
        foreach (var gifts in ((def as CRMRedeemModalDefintion)?.Items ?? []).GroupBy(static gift => gift.ID ?? ""))
        {
            if (Globals.CreateFromPrefab("ModalCRMRedeem_Item")?.Get<CRMRedeemItemModalElement>() is not { } item)
                continue;

            item.SceneObject.SetParent(grid.SceneObject);
            item.SceneObject.LocalScale = Vector3.One;
            item.Init(new CRMRedeemPayloadData(gifts.Key, gifts.Sum(static gift => gift.Amount)));
            _items.Add(item);
        }

        Arrange(page: 0);
    }

    public void RedeemItems() => transition.Hide();

    public void NavigateItem(Direction direction)
    {
        // Arguments are evaluated from left to right, so Turn gets the old page first and then the
        // changed one.
        if (!_isTweening && (direction == Direction.Left ? _pageIndex > 0 : _pageIndex < _items.Count / PerPage))
            StartRoutine(Turn(_pageIndex, _pageIndex += direction == Direction.Right ? 1 : -1));
    }

    /// <summary>
    /// Tells whether some of the card shows. With a grid 300 wide and cells of 100 the limit is
    /// 199: a card centred at 100 is in, the next, at 200, is out.
    /// </summary>
    public bool IsInViewport(CRMRedeemItemModalElement item) =>
        Math.Abs(item.SceneObject.LocalPosition.X) < (grid.Width + CellWidth) / 2 - 1;

    public void RemoveAllItems()
    {
        _items.ForEach(static item => item.SceneObject.Destroy());
        _items.Clear();
        (_pageIndex, _isTweening) = (0, false);
    }

    private IEnumerator<Wait> Turn(int from, int to)
    {
        _isTweening = true;
        for (var time = 0f; time < TurnSeconds; time += Clock.Current.Delta)
        {
            var share = time / TurnSeconds;
            // The slide starts fast and slows down: at half the time it is 0.5 * 1.5, or three
            // quarters, done.
            Arrange(float.Lerp(from, to, share * (2 - share)));
            yield return Wait.NextFrame;
        }

        // The loop ends without drawing a share of 1, so this puts the cards exactly in place.
        Arrange(to);
        _isTweening = false;
    }

    /// <summary>
    /// The buttons go by _pageIndex, not by page, so they fit the new page while the cards still
    /// slide.
    /// </summary>
    private void Arrange(float page)
    {
        // The index that falls on the centre of the grid. Two cards give 0.5, which centres the
        // pair; five cards give 1 on the first page and 4 on the second.
        var middle = (Math.Min(_items.Count, PerPage) - 1) / 2f + page * PerPage;
        // A negative step mirrors the row for languages that read from right to left.
        var step = Stage.Widgets.IsRightToLeft ? -CellWidth : CellWidth;
        for (var i = 0; i < _items.Count; i++)
        {
            _items[i].SceneObject.LocalPosition = new Vector3((i - middle) * step, 0, 0);
            // The position has to be set first, as IsInViewport reads it.
            _items[i].SceneObject.Active = IsInViewport(_items[i]);
        }

        (leftButton.Active, rightButton.Active) = (_pageIndex > 0, (_pageIndex + 1) * PerPage < _items.Count);
    }
}
