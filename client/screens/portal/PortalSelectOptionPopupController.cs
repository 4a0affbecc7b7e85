namespace Corvel.UI.Portal;

/// <summary>Offers relics or heroes. It closes with the number of the one that was taken, and with false when none was.</summary>
public sealed class PortalSelectOptionPopupController : PopupController
{
    const int Nothing = -1;

    [Inject] PlayerModel _player = null!;

    int _optionIndex = Nothing;

    public override void InitializePopup() => _optionIndex = Nothing;

    public void OnSelectOption(SelectPortalOptionClientCommand command)
    {
        _optionIndex = command.OptionIndex;
        ((PortalSelectViewModel)DataContext!.ViewModelInstance!).UpdateSelectedOption(_optionIndex);
        DataContext.Bind();
    }

    public void OnConfirm(ConfirmationClientCommand command)
    {
        if (_optionIndex != Nothing) ClosePopup(_optionIndex);
    }

    public void OnShowRelics(ShowPortalRelicListClientCommand command) =>
        OpenPopup("PortalRelicList", new PortalRelicListViewModel([.. _player.Portal!.AcquiredRelics]));

    public override void ClosePopup(object? result) => base.ClosePopup(result is int chosen ? chosen : false);
}
