namespace Corvel.Common;

/// <summary>
/// Holds the player's club and its chat, and does everything that the player does there. The rules are those of the club's
/// commands; what they refuse comes back as a result. Ask first whatever can be asked: a command that fails opens the error page.
/// </summary>
public sealed partial class ClubController : GuildControllerBase<ClubSharedModel, ClubChatMessage>
{
    /// <summary>So much of the past the chat shows.</summary>
    const int ChatMessageCount = 12;

    const int LengthOfNameInNumbers = 8;

    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] ILoggingService _loggingService = null!;
    [Inject] IConfigProvider _configProvider = null!;
    [Inject] IAvailabilityResolverModel _availabilityResolver = null!;

    const string SentHome = "Club.Kick", Gone = "Club.Lost";

    ClubSharedModel? _watchedClub;
    Guid _lastBossOver;

    /// <summary>The player is out already.</summary>
    public event Action OnPlayerKickedFromClub = delegate { };

    /// <summary>Somebody came, went or looked in, the key has gone on, or the leader has changed what the club shows of itself.</summary>
    public event Action OnClubChanged = delegate { };

    /// <summary>Why the player has lost their club, as the beginning of two text keys; known before they are out. Whoever tells them takes it away.</summary>
    public string? UntoldLoss { get; set; }

    // --- Coming into a club ---

    public static bool CanLoadClubModel(PlayerModel player) => player.IsInClub && player.IsFeatureUnlocked(FeatureUnlock.Club);

    /// <summary>Brings the player's club and its chat. Whoever finds the club gone, or is no member any more, is in no club afterwards.</summary>
    public async Task LoadClubAsync(PlayerModel player)
    {
        try
        {
            await LoadAsync(new LoadGroupCommand(player.ClubId));
        }
        catch (SharedModelMissingException exception)
        {
            _loggingService.Warn(() => exception.Message);
            UntoldLoss = Gone;
            Pipeline.ExecuteCommand(new LeaveClubCommand(player, player.ClubId));
            UpdateSupportSearchData(player, null);
            return;
        }
        if (SharedModel!.HasMember(Pipeline.PublicId)) await LoadChatAsync();
        // The chat takes a moment, in which the player may leave.
        if (!player.IsInClub) return;
        if (!SharedModel.HasMember(Pipeline.PublicId))
        {
            UntoldLoss = SentHome;
            await LeaveClubAsync(player, player.ClubId);
            return;
        }
        SitDown(player);
        UpdateClubAnalyticsAsync(player).Forget();
        RegisterSharedCommandExecuted(player);
        UpdateSupportSearchData(player, SharedModel);
    }

    /// <summary>Founds a club. What the moderation did not pass is left out: the club gets a name of its own then.</summary>
    public async Task<ClubSharedModel> CreateClubAsync(
        PlayerModel player, bool isOpen, string name, string description, string badge, int requiredLevel,
        ProfanityStatus nameProfanityStatus, ProfanityStatus descriptionProfanityStatus, CorvelLanguageCode languageCode)
    {
        if (player.IsInClub) throw new InvalidOperationException("Player already in club, can't create new club");
        if (nameProfanityStatus != ProfanityStatus.Clean)
            (name, languageCode) = (GenerateDefaultClubName(), CorvelLanguageCode.en_US);
        if (descriptionProfanityStatus != ProfanityStatus.Clean) description = "";
        await CreateChatBrokerAsync();
        var club = await CreateAsync(new CreateClubCommand(
            _availabilityResolver, isOpen, name, languageCode, description, badge, requiredLevel, ChatBrokerId,
            nameProfanityStatus, descriptionProfanityStatus));
        // The club knows its founder already; now the player learns of the club.
        await JoinClubAsync(player, SharedModelId);
        await WaitAsync(() => player.IsInClub);
        UpdateSupportSearchData(player, club);
        return club;
    }

    /// <summary>Brings the player into a club that the search has found. Whoever is refused holds no copy of it afterwards.</summary>
    public async Task<MembershipResult> EnterClubAsync(PlayerModel player, Guid clubId)
    {
        try
        {
            await LoadAsync(new LoadGroupCommand(clubId));
        }
        catch (SharedModelMissingException)
        {
            return MembershipResult.None;
        }
        var result = await JoinClubAsync(player, clubId);
        if (result != MembershipResult.Succeeded)
        {
            await UnloadClubAsync(clubId);
            return result;
        }
        await LoadChatAsync();
        if (!player.IsInClub)
        {
            // Sent home before they sat down: the answer tells it.
            UntoldLoss = null;
            return MembershipResult.NotMember;
        }
        SitDown(player);
        UpdateSupportSearchData(player, SharedModel);
        return result;
    }

    /// <summary>Joins the club that was loaded before. None when something went wrong on the way.</summary>
    public async Task<MembershipResult> JoinClubAsync(PlayerModel player, Guid clubId)
    {
        var result = MembershipResult.None;
        try
        {
            result = await ExecuteActionAsync(new JoinClubCommand(player, clubId));
            if (result == MembershipResult.Succeeded)
            {
                RegisterSharedCommandExecuted(player);
                await WaitAsync(() => player.IsInClub);
            }
        }
        catch (OperationCanceledException)
        {
            // The session has ended. The next one tells whether the player is in.
        }
        catch (Exception exception)
        {
            _loggingService.Error(() => $"There was an error while trying to join a club with id {clubId} {exception.Message}");
        }
        return result;
    }

    /// <summary>The club sees that the player is there. Whoever finds nobody with the key, or one who is long away, lets the key go on.</summary>
    void SitDown(PlayerModel player)
    {
        UpdateClubMemberActivity(player);
        if (SharedModel!.ShouldUpdateClubLeader(Pipeline.Time, _configProvider.GetConfig<long>(UpdateClubLeaderCommand.TimeLimitKey)))
            UpdateClubLeader(player);
    }

    // --- Going out again ---

    public async Task LeaveClubAsync(PlayerModel player, Guid clubId)
    {
        var isOwnClub = clubId == player.ClubId;
        Pipeline.ExecuteCommand(new LeaveClubCommand(player, clubId));
        if (isOwnClub)
        {
            UnloadChat();
            await UnloadClubAsync(clubId);
        }
        UpdateSupportSearchData(player, null);
    }

    public Task UnloadClubAsync(Guid clubId) => UnloadAsync(new UnloadGroupCommand(clubId));

    // --- In the club ---

    public Task<MembershipResult> KickAsync(PlayerModel player, Guid kickedPlayerId) =>
        ExecuteActionAsync(new KickFromClubCommand(player, kickedPlayerId));

    public async Task<MembershipResult> PromoteToLeaderAsync(ClubSharedModel club, PlayerModel player, Guid promotedPlayerId)
    {
        var result = await ExecuteActionAsync(new PromoteClubLeaderCommand(player.ClubId, promotedPlayerId));
        UpdateSupportSearchData(player, club);
        return result;
    }

    /// <summary>Name, description and badge must not be empty.</summary>
    public void UpdateClub(
        string name, string description, string badge, int requiredLevel,
        ProfanityStatus nameProfanityStatus, ProfanityStatus descriptionProfanityStatus, CorvelLanguageCode languageCode) =>
        Pipeline.ExecuteCommand(new UpdateClubCommand(
            SharedModelId, name, description, badge, requiredLevel, nameProfanityStatus, descriptionProfanityStatus, languageCode));

    public void UpdateClubLeader(PlayerModel player) => Pipeline.ExecuteCommand(new UpdateClubLeaderCommand(player));

    /// <summary>Tells the club that the player is there.</summary>
    public void UpdateClubMemberActivity(PlayerModel player) => Pipeline.ExecuteCommand(new UpdateClubMemberActivityCommand(player));

    /// <summary>Lets customer support find the player by the club; none for a player without one.</summary>
    public void UpdateSupportSearchData(PlayerModel player, ClubSharedModel? club)
    {
        var member = club?.Members.FirstOrDefault(member => member.PublicId == Pipeline.PublicId);
        Pipeline.ExecuteCommand(new UpdatePlayerSupportSearchDataCommand(
            player, member is null ? "" : club!.Name, member?.Role ?? ClubMemberRole.NotInitialized));
    }

    /// <summary>Also false for a player without a club, and while nobody has called a boss yet.</summary>
    public bool CanStarClubBossBattle(long time) =>
        _availabilityResolver.IsFeatureUnlocked(FeatureUnlock.ClubBoss) && SharedModel?.Boss is { } boss && !boss.IsOnCooldown(time);

    /// <summary>
    /// Calls the next boss once the day of one is over that somebody has fought: with it comes everybody's pay. One that nobody
    /// fought is left alone, for the club would only fall. Whoever has just left still holds the club for a moment.
    /// </summary>
    public void CallNextBoss(PlayerModel player)
    {
        if (SharedModel is not { Boss: { Log.Count: > 0, Status.Id: var id } boss } club || id == _lastBossOver
            || !player.IsInClub || !boss.IsOver(Pipeline.Time) || !player.IsFeatureUnlocked(FeatureUnlock.ClubBoss)) return;
        _lastBossOver = id;
        Pipeline.ExecuteCommand(new ResetClubBossCommand(player, club.BossTier, club.ClubBossPoints, boss.IsDefeated));
    }

    /// <summary>False for a player who may not fight enraged bosses, or has no club.</summary>
    public async Task<bool> LoadEnragedClubBoss(PlayerModel player, CancellationToken cancellationToken)
    {
        if (SharedModel is not { } club || !player.IsFeatureUnlocked(FeatureUnlock.EnragedClubBoss)) return false;
        if (club.EnragedClubBossModel is null)
        {
            await Pipeline.ExecuteCommandAsync(new CreateEnragedClubBossCommand(player));
            await AsyncUtilities.WaitForConditionAsync(() => club.EnragedClubBossModel is not null, cancellationToken);
        }
        return true;
    }

    static string GenerateDefaultClubName() => "Club " + Guid.NewGuid().ToString()[..LengthOfNameInNumbers];

    /// <summary>One watch is enough for each club; it ends with the device's copy.</summary>
    void RegisterSharedCommandExecuted(PlayerModel player)
    {
        if (_watchedClub == SharedModel) return;
        _watchedClub = SharedModel!;
        Pipeline.RegisterOnSharedCommandExecuted(_watchedClub, (_, command) => OnSharedCommandExecutedAsync(player, command).Forget());
    }

    async Task OnSharedCommandExecutedAsync(PlayerModel player, ISharedCommand command)
    {
        if (command is KickFromClubSharedCommand && SharedModel?.HasMember(Pipeline.PublicId) == false)
        {
            UntoldLoss = SentHome;
            await LeaveClubAsync(player, player.ClubId);
            OnPlayerKickedFromClub();
        }
        // The key goes on at once, and not only when the next member comes in. All send it; the club hears the first.
        else if (command is LeaveGroupSharedCommand && SharedModel is { ClubLeader: null } club && club.HasMember(Pipeline.PublicId))
            UpdateClubLeader(player);
        if (command is UpdateClubSharedCommand or JoinGroupSharedCommand or LeaveGroupSharedCommand or UpdateClubMemberActivitySharedCommand
            or KickFromClubSharedCommand or PromoteToClubLeaderSharedCommand or UpdateClubLeaderSharedCommand)
            OnClubChanged();
    }
}
