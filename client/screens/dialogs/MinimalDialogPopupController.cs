namespace Corvel.UI;

using System.Numerics;

/// <summary>
/// A neighbour's speech. It stands in the upper third, or where a screen has an anchor for it; in a battle where no foe stands, else
/// over the heroes: the player looks for a match meanwhile.
/// </summary>
public sealed class MinimalDialogPopupController : PopupController
{
    /// <summary>Its upper edge.</summary>
    const string PlaceOnScreen = "Speech";

    /// <summary>A pointing hand needs as much to its sides, and twice as much below its tip.</summary>
    const float HandRoom = 130;

    /// <summary>Portrait and words still stand side by side in it.</summary>
    const float NarrowestBox = 700;

    MinimalDialogViewModel? _viewModel;

    /// <summary>What is seen of it.</summary>
    [Setting] Rectangle _box = null!;

    /// <summary>The upper edge of a battle belongs to the wave's number.</summary>
    [Setting] float _topInBattle = 170;

    /// <summary>The left one to the question mark, which stands as high as the speech.</summary>
    [Setting] float _leftInBattle = 145;

    float Left => (Screen.Width - _box.Width) / 2 + _box.AnchoredPosition.X;

    float Right => Left + _box.Width;

    public override bool HoldsPlayer => _viewModel is not { ShowNextButton: false };

    public override void InitializePopup()
    {
        _viewModel = (MinimalDialogViewModel)DataContext!.ViewModelInstance!;
        if (TutorialAnchor.Find(PlaceOnScreen) is { } anchor)
        {
            var place = TutorialTarget.Of(anchor.Owner);
            _box.AnchoredPosition = _box.AnchoredPosition with { Y = place.ScreenPoint.Y - Screen.Height };
            Stretch(place.ScreenPoint.X - place.ScreenSize.X / 2, place.ScreenPoint.X + place.ScreenSize.X / 2);
        }
        if (World.Find<CombatEnemyGrid>() is { } foes && World.Find<GemGridController>() is { } board)
        {
            var top = FindPlaceInBattle(foes, board);
            _box.AnchoredPosition = _box.AnchoredPosition with { Y = -top };
            if (top == _topInBattle) Stretch(_leftInBattle, Right);
        }
        if (World.Find<HighlightAreaController>()?.Target is { } lit) KeepFree(lit.ScreenPoint);
    }

    /// <summary>Whoever has touched the speech is shown the next page when the command was sent.</summary>
    public void ProgressText(ProgressTextClientCommand command)
    {
        if (PopupClosing) return;
        if (_viewModel!.TextSequence.SequenceIsOver) ClosePopup(null);
        else _viewModel.ProgressText();
    }

    /// <summary>The player has done something else.</summary>
    public void Insist()
    {
        if (!Tweens.IsChanging(_box.Owner)) _box.Owner.PunchScale(new(.07f), .45f, swings: 3);
    }

    /// <summary>Makes room if the speech covers what it speaks of: beside it, or below where that is too narrow, or above at the foot of the screen.</summary>
    /// <param name="point">In units of the screen.</param>
    public void KeepFree(Vector2 point)
    {
        var (top, place) = (-_box.AnchoredPosition.Y, Screen.Height - point.Y);
        if (place <= top - 2 * HandRoom || place >= top + _box.Height + HandRoom) return;
        if (TryStandBeside(point.X)) return;
        var below = place + 2 * HandRoom;
        _box.AnchoredPosition = _box.AnchoredPosition with { Y = -(below + _box.Height <= Screen.Height ? below : place - HandRoom - _box.Height) };
    }

    bool TryStandBeside(float place)
    {
        var (left, right) = place < Screen.Width / 2 ? (Math.Max(Left, place + HandRoom), Right) : (Left, Math.Min(Right, place - HandRoom));
        if (right - left < NarrowestBox) return false;
        Stretch(left, right);
        return true;
    }

    void Stretch(float left, float right)
    {
        _box.Width = right - left;
        _box.AnchoredPosition = _box.AnchoredPosition with { X = (left + right - Screen.Width) / 2 };
    }

    /// <summary>The upper edge of the speech, from the top of the screen.</summary>
    float FindPlaceInBattle(CombatEnemyGrid foes, GemGridController board)
    {
        var foesBegin = float.PositiveInfinity;
        foreach (var foe in foes.GetAllEnemies())
        {
            var (center, extents) = foes.GetEnemyBoundsInWorldSpace(foe.EnemyModel.LocalId);
            foesBegin = Math.Min(foesBegin, FromTop(center.Y + extents.Y));
        }
        return foesBegin >= _topInBattle + _box.Height ? _topInBattle : FromTop(board.Grid.GetTilePositionWorld(board.GemGrid.Rows, 0).Y + board.Grid.CellSize.Y / 2);
    }

    static float FromTop(float worldHeight) => Screen.Height - Camera.Main!.WorldToScreen(new(0, worldHeight, 0)).Y;
}
