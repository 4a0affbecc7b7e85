namespace Corvel;

/// <summary>Lets the player write to customer support from any screen below it.</summary>
public sealed class HelpshiftExecutor : Component, IClientCommandExecutor
{
    [Inject] IocContainer _iocContainer = null!;

    public void OnContactSupportClick(OpenHelpshiftClientCommand command) =>
        _iocContainer.GetRequiredSingleton<ICustomerSupport>().ShowConversation(HelpshiftHelper.CreateGenericCustomIssueFields(_iocContainer), "");
}
