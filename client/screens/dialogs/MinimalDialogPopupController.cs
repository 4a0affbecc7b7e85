namespace Corvel.UI;

/// <summary>A neighbour's speech. It stands in the upper third, in a battle on the seam above the board.</summary>
public sealed class MinimalDialogPopupController : PopupController
{
    MinimalDialogViewModel? _viewModel;

    /// <summary>What is seen of it.</summary>
    [Setting] Rectangle _box = null!;

    /// <summary>Its middle in a battle, below the upper edge of the screen.</summary>
    [Setting] float _placeInBattle = 700;

    public override bool HoldsPlayer => _viewModel is not { ShowNextButton: false };

    public override void InitializePopup()
    {
        _viewModel = (MinimalDialogViewModel)DataContext!.ViewModelInstance!;
        if (World.Find<BattleSceneSetup>() is not null) _box.AnchoredPosition = _box.AnchoredPosition with { Y = -_placeInBattle };
    }

    /// <summary>The button shows the next page when it has sent its command.</summary>
    public void ProgressText(ProgressTextClientCommand command)
    {
        if (PopupClosing) return;
        if (_viewModel!.TextSequence.SequenceIsOver) ClosePopup(null);
        else _viewModel.ProgressText();
    }
}
