namespace Corvel.UI;

/// <summary>Leads to the places where players of the game meet. Only those with an address are there.</summary>
public sealed class CommunityPopupController : PopupController
{
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] IEventRuleBrokerModel _eventRuleBroker = null!;

    /// <summary>There are tasks that ask for a visit.</summary>
    public void OpenCommunityPage(OpenCommunityPageClientCommand command)
    {
        _commandPipeline.ExecuteCommand(new OpenSocialCommand((EventRuleBrokerModel)_eventRuleBroker, command.CommunityStoreType.ToString()));
        command.OpenUrl(null);
    }
}

public sealed class CommunityViewModel : IViewModel
{
    [Inject] ICommandPipeline _pipeline = null!;

    public IEnumerable<CommunityPageViewModel> Pages => CommunityConstants.FindPages(_pipeline.GetConfigProvider());
}

/// <summary>A page, under the name that it has in every language.</summary>
public sealed record CommunityPageViewModel(CommunityStoreType CommunityStoreType) : IViewModel
{
    public string Name => CommunityStoreType.ToString();

    public string ConfigUrlKey => CommunityConstants.GetCommunityConfigUrlKey(CommunityStoreType);
}

public static class CommunityConstants
{
    public static string GetCommunityConfigUrlKey(CommunityStoreType communityStoreType) =>
        $"ExternalLinks.Community.{(Enum.IsDefined(communityStoreType) ? communityStoreType : "Default")}";

    public static IEnumerable<CommunityPageViewModel> FindPages(IConfigProvider config) => Enum.GetValues<CommunityStoreType>()
        .Select(type => new CommunityPageViewModel(type))
        .Where(page => config.HasAddress(page.ConfigUrlKey));
}
