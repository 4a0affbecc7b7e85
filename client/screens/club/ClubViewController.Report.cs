namespace Corvel.UI;

public sealed partial class ClubViewController
{
    const string RecentMessagesKey = "Club.ReportClubMember.RecentMessagesToRecordCount";

    /// <summary>Until the conversation covers the screen.</summary>
    const int ConversationOpensMs = 1000;

    [Inject(optional: true)] ICustomerSupport? _support = null;

    /// <summary>Opens a conversation that names whom the player means, and brings the last lines of the chat.</summary>
    public Task HandleReportSelectedClubMemberClientCommand(ReportSelectedClubMemberClientCommand command) => ActAsync(async () =>
    {
        var reported = await FindProfileAsync(_viewModel!.SelectedMemberId);
        var count = CommandPipeline.GetConfigProvider().GetConfig<long>(RecentMessagesKey);
        var information = new ReportPlayerInformation(
            string.IsNullOrEmpty(reported.LumoraId) ? reported.PublicId.ToString() : reported.LumoraId, reported.DisplayName,
            Player.ClubId, await CreateMessagesWithPlayerHandles(reported, [.. _clubController.ChatMessages.TakeLast((int)count)]), CommandPipeline.Time);
        var opening = Localization.Get("Club.Report.Helpshift.InitialMessage.ReportedPlayer", _neighbours.Find(reported.PublicId).PlainName);
        Log.Info(() => $"The conversation about {reported.PublicId} opens.");
        _support!.ShowConversation(HelpshiftHelper.CreatePlayerReportCustomIssueFields(information, IocContainer), opening);
        await Loop.Delay(ConversationOpensMs);
        if (_viewModel.ViewState == ClubViewState.ReportClubMemberConfirmation)
            Show(ClubViewState.ReportClubMemberSuccess);
    });

    /// <summary>A notice belongs to whom it is about.</summary>
    async Task<IReadOnlyList<ChatMessageWithPlayerDiscoverable>> CreateMessagesWithPlayerHandles(PlayerDiscoverable reported, IReadOnlyList<ClubChatMessage> messages)
    {
        var known = new Dictionary<Guid, PlayerDiscoverable> { [reported.PublicId] = reported };
        var lines = new List<ChatMessageWithPlayerDiscoverable>();
        foreach (var message in messages)
        {
            var id = message.IsNotification ? message.NotificationTargetId : message.SenderId;
            if (!known.ContainsKey(id)) known[id] = await FindProfileAsync(id);
            lines.Add(new(known[id], message));
        }
        return lines;
    }

    async Task<PlayerDiscoverable> FindProfileAsync(Guid publicId) =>
        await _discoveryController.GetAsync(publicId) ?? PlayerDiscoveryController.GetDefaultDiscoverable(publicId, GameData);
}
