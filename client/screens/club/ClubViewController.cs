namespace Corvel.UI;

/// <summary>
/// The club rooms. Whoever is in a club talks to the neighbours here and sees who they are; whoever is not looks for one, or
/// founds it. What is written here goes through the moderation first.
/// </summary>
public sealed partial class ClubViewController : CorvelViewControllerBase
{
    [Inject] ClubController _clubController = null!;
    [Inject] PlayerDiscoveryController _discoveryController = null!;
    [Inject] Neighbours _neighbours = null!;

    [Setting] InputField _searchNameInput = null!;

    ClubViewModel? _viewModel;
    int _searches;

    /// <summary>For whose neighbours the unsent message is.</summary>
    Guid _messageClubId;

    bool _isOpen, _isBusy;
    (long? Health, BossTimerState? Phase) _shownBoss;

    CorvelLanguageCode LanguageCode => CorvelLanguageCodeExtension.TryParse(Localization.GetCurrentLanguage(), out var code) ? code : CorvelLanguageCode.en_US;

    public override async Task InitializeAsync()
    {
        SetupCanvasCamera();
        _viewModel = new(CommandPipeline.GetGameData(), CommandPipeline.PublicId, Localization, () => CommandPipeline.Time)
        {
            HasOthers = !CommandContextStrategy.IsOffline,
            CanReport = _support is not null,
        };
        _viewModel.ViewState = !Player.IsInClub && (IsToFoundClub || !_viewModel.HasOthers) ? ClubViewState.Create : Home;
        SuggestClub();
        Update();
        ListenToClub(_isOpen = true);
        OverrideViewModel(_viewModel);
        await base.InitializeAsync();
        SearchClubsAsync("").Forget();
        ScrollChatToBottom();
        CheckClubInformationForProfanity().Forget();
    }

    public override Task FinalizeAsync()
    {
        ListenToClub(_isOpen = false);
        return base.FinalizeAsync();
    }

    public override void ResumeState()
    {
        base.ResumeState();
        ScrollChatToBottom();
    }

    /// <summary>The player comes for the form, not for the search.</summary>
    bool IsToFoundClub => StateContext?.Routing?.Parameters?.TryGetValue(RoutingParameter, out var wish) == true && wish == nameof(ClubViewState.Create);

    // --- Pages ---

    /// <summary>Where the rooms begin.</summary>
    ClubViewState Home => !Player.IsInClub ? ClubViewState.Search : _viewModel!.HasOthers ? ClubViewState.Chat : ClubViewState.Hall;

    public void SelectViewState(SelectClubStateClientCommand command) => Show(command.State);

    public void ViewClubInfo(ViewClubInfoClientCommand command)
    {
        _viewModel!.UpdateInfoDiscoverableSelected(command.ClubId);
        if (_viewModel.InfoDiscoverable is not null) Show(ClubViewState.ClubInfo);
    }

    /// <summary>Nobody is a neighbour any more while the player is leaving.</summary>
    public void ViewClubMemberInfo(ViewClubMemberInfoClientCommand command)
    {
        if (OwnClub is null) return;
        _viewModel!.UpdateSelectedClubMemberInfo(command.PublicId);
        ShowMember();
    }

    public void ViewDiscoverableMemberInfo(ViewDiscoverableMemberInfoClientCommand command)
    {
        _viewModel!.UpdateSelectedClubDiscoverableMemberInfo(command.PublicId);
        ShowMember();
    }

    public void CloseMemberInfo(CloseClubMemberInfoClientCommand command) => Show(_viewModel!.WayBack);

    void ShowMember()
    {
        _viewModel!.IsBlocked = Player.BlockedPlayers.IsPlayerBlocked(_viewModel.SelectedMemberId);
        Show(ClubViewState.MemberInfo);
    }

    void Show(ClubViewState state)
    {
        _viewModel!.ViewState = state;
        Update();
        Bind();
        if (state == ClubViewState.Chat) ScrollChatToBottom();
    }

    // --- What happens meanwhile ---

    /// <summary>The club may arrive after its rooms were opened, or turn out to be gone.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        AdvanceScroll();
        if (HasLostClub && _isOpen && !_isBusy && IsOnTop && !StateMachine.ChangingState) TellOfLostClubAsync().Forget();
        if (_isOpen) CallNextBoss();
        if (_isOpen && HasBossChanged) Bind();
        if (!_isOpen || _isBusy || (_viewModel!.IsInClub == Player.IsInClub && _viewModel.Club == OwnClub)) return;
        Show(_viewModel.IsInClub == Player.IsInClub ? _viewModel.ViewState : Home);
    }

    /// <summary>Other screens open over the club rooms.</summary>
    bool IsOnTop => StateContext is { Position: 0 };

    ClubSharedModel? OwnClub => Player.IsInClub ? _clubController.SharedModel : null;

    void Update()
    {
        // The form still has what the player's own club was.
        if (_viewModel!.IsInClub && !Player.IsInClub) SuggestClub();
        // What was not said to the old neighbours is not for the next ones.
        if (_messageClubId != Player.ClubId) _chatMessageInput.SetSilently("");
        _messageClubId = Player.ClubId;
        (_viewModel.IsInClub, _viewModel.Club, _viewModel.ChatMessages) = (Player.IsInClub, OwnClub, _clubController.ChatMessages);
        MarkChatMessages();
        _viewModel.Boss = OwnClub is { } club && Player.IsFeatureUnlocked(FeatureUnlock.ClubBoss) ? CreateBoss(club) : null;
    }

    ClubBossViewModel CreateBoss(ClubSharedModel club)
    {
        var boss = new ClubBossViewModel();
        IocContainer.Inject(boss);
        boss.Initialize(club, (int)CommandPipeline.GetConfigProvider().GetConfig<long>("ClubBoss.NumberOfAttempts"));
        return boss;
    }

    /// <summary>Neighbours fight at the same time, and the boss lies down by itself.</summary>
    bool HasBossChanged
    {
        get
        {
            var boss = OwnClub?.Boss;
            var present = (boss?.Status?.Health, boss?.BossTimer?.CurrentState(CommandPipeline.Time));
            if (present == _shownBoss) return false;
            _shownBoss = present;
            return true;
        }
    }

    void ListenToClub(bool listens)
    {
        // A second visit must not hear everything twice.
        _clubController.OnChatMessage -= OnChatMessage;
        _clubController.OnClubChanged -= OnClubChanged;
        _clubController.OnPlayerKickedFromClub -= OnPlayerKickedFromClub;
        if (!listens) return;
        _clubController.OnChatMessage += OnChatMessage;
        _clubController.OnClubChanged += OnClubChanged;
        _clubController.OnPlayerKickedFromClub += OnPlayerKickedFromClub;
    }

    /// <summary>The page and an open card of a neighbour tell of it. Whoever reads goes on reading.</summary>
    void OnClubChanged()
    {
        Update();
        if (OwnClub is not null) _viewModel!.UpdateSelectedClubMemberInfo(_viewModel.SelectedMemberId);
        Bind();
    }

    // --- One thing at a time ---

    /// <summary>What changes in the club meanwhile belongs to the action, which shows it in the end.</summary>
    async Task ActAsync(Func<Task> action)
    {
        if (_isBusy) return;
        _isBusy = true;
        try
        {
            await TryRunExclusiveActionAsync(action);
        }
        finally
        {
            _isBusy = false;
        }
    }

    async Task<bool> GetConfirmationAsync(string titleKey, string messageKey, string confirmKey, string cancelKey) =>
        await OpenPopupAsync("GenericConfirmation", new ConfirmationViewModel(titleKey, messageKey, confirmKey, cancelKey)) is true;
}
