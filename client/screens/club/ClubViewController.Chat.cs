namespace Corvel.UI;

using System.Numerics;

public sealed partial class ClubViewController
{
    /// <summary>Whoever says something within a minute after the last word belongs to the same conversation.</summary>
    const long OneMinute = 60000;

    /// <summary>The name comes again after so many lines of one person.</summary>
    const int LinesForOneName = 3;

    /// <summary>New lines take that long until they are as high as their texts.</summary>
    const int FramesUntilScroll = 4;

    [Inject] IProfanityChecker _profanityChecker = null!;

    [Setting] InputField _chatMessageInput = null!;
    [Setting] ScrollView _chatScrollRect = null!;

    int _framesUntilScroll;

    // --- Saying something ---

    /// <summary>Enter sends as the button does. To leave the field does not.</summary>
    protected override void OnWake()
    {
        base.OnWake();
        _chatMessageInput.Submitted += _ => SendAndGoOnWriting().Forget();
        _searchNameInput.Ended += name => SearchClubsAsync(name).Forget();
    }

    public Task SendChatMessage(SendChatMessageClientCommand command) => ValidateAndSendMessage();

    async Task SendAndGoOnWriting()
    {
        var sending = ValidateAndSendMessage();
        await Loop.NextFrame();
        _chatMessageInput.Focus();
        await sending;
    }

    /// <summary>The field is empty before anybody looks at the text: what was sent cannot be sent again.</summary>
    async Task ValidateAndSendMessage()
    {
        var text = _chatMessageInput.Value.Trim();
        _chatMessageInput.Value = "";
        if (text.Length == 0 || _clubController.ChatBrokerId == Guid.Empty) return;
        if (UseProfanityFilter && IsFeatureEnabled(FeatureUnlock.ClubProfanityFilterForChat)
            && await _profanityChecker.CheckForProfanityAsync(text, ModerationValueType.Text) != ProfanityStatus.Clean)
            await ShowErrorPopup("Club.Chat.Message.Profane.Title", "Club.Chat.Message.Profane.Description");
        else if (_clubController.ChatBrokerId != Guid.Empty) _clubController.SendChatMessage(text, LanguageCode);
    }

    bool UseProfanityFilter => IsFeatureEnabled(FeatureUnlock.ClubProfanityFilter);

    bool IsFeatureEnabled(FeatureUnlock feature) => Player.AvailabilityResolver.IsFeatureMasterEnabled(feature);

    // --- Reading ---

    void OnChatMessage(Guid brokerId, ClubChatMessage message)
    {
        if (_viewModel!.ViewState != ClubViewState.Chat) return;
        Show(ClubViewState.Chat);
        AudioComponentBase.PlaySound("SFX_ChatMessage");
    }

    public void HandleTogglePlayerBlockClientCommand(TogglePlayerBlockClientCommand command)
    {
        CommandPipeline.ExecuteCommand(Player.BlockedPlayers.IsPlayerBlocked(command.SelectedPlayerId)
            ? new RemoveFromBlockedPlayersCommand(Player.BlockedPlayers, command.SelectedPlayerId)
            : new AddToBlockedPlayersCommand(Player.BlockedPlayers, command.SelectedPlayerId));
        ShowMember();
    }

    /// <summary>Works out what each line shows besides its text.</summary>
    void MarkChatMessages() => MarkChatMessages(_clubController.ChatMessages, CommandPipeline.PublicId, Player.BlockedPlayers);

    internal static void MarkChatMessages(IEnumerable<ClubChatMessage> messages, Guid publicId, BlockedPlayersModel blockedPlayers)
    {
        var (lastTime, lastSender, lines) = (0L, Guid.Empty, 0);
        foreach (var message in messages)
        {
            message.IsMine = message.SenderId == publicId && !message.IsNotification;
            message.IsBlockedMessage = !message.IsMine && !message.IsNotification && blockedPlayers.IsPlayerBlocked(message.SenderId);
            message.ShowTimestamp = message.Time >= lastTime + OneMinute;
            if (!message.ShowTimestamp) lines = message.SenderId == lastSender ? lines + 1 : 1;
            message.ShowSenderInfo = !message.IsMine && !message.IsNotification
                && (message.ShowTimestamp || message.SenderId != lastSender || lines % LinesForOneName == 0);
            (lastTime, lastSender) = (message.Time, message.SenderId);
        }
    }

    // --- The newest line is in sight ---

    void ScrollChatToBottom() => _framesUntilScroll = FramesUntilScroll;

    void AdvanceScroll()
    {
        if (_framesUntilScroll == 0 || --_framesUntilScroll > 0) return;
        Layout.RebuildNow(_chatScrollRect.Content!.Owner);
        _chatScrollRect.NormalizedPosition = Vector2.Zero;
    }
}
