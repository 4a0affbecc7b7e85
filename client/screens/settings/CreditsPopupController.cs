namespace Corvel.UI;

public sealed class CreditsPopupController : PopupController
{
    public void ReadLicence(ReadLicenceClientCommand command) =>
        OpenPopup("ScrollableMessagePopup", ((CreditsViewModel)DataContext!.ViewModelInstance!).GetLicence(command.Work));
}
