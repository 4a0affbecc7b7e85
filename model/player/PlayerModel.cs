namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>
/// Everything that one player has, has done and has chosen. A new or loaded player is not complete until
/// the player initialisation has run; after it only the members that are marked so can be null.
/// </summary>
public sealed partial class PlayerModel : PrimaryModel, IViewModel, IHierarchyNameProvider, IAnalyzable, IGroupJoinedHandler,
    IPlayerRosterPowerProvider, IIocProviderModel
{
    public const string TotalSpend = "TotalSpend";
    public const string HighestPurchasePrice = "HighestPurchasePrice";
    public const string LastPurchasePrice = "LastPurchasePrice";

    [JsonProperty]
    SeedModel? _seed;

    [JsonProperty]
    AvailabilityResolverModel? _availabilityResolverModel;

    PlayerModelAnalytics? _analytics;

    public PlayerDetails PlayerDetails { get; set; } = null!;

    /// <summary>What the player was granted and has not collected yet.</summary>
    public InventoryItemCollection? Rewards { get; set; }

    public PlayerInventory MainInventory { get; set; } = null!;

    public BattlepassModel BattlepassModel { get; set; } = null!;

    /// <summary>The running battle, which is never saved.</summary>
    [JsonIgnore]
    public IReadWriteBattleModel? BattleModel { get; set; }

    public TeamSelectionStorage TeamSelection { get; set; } = null!;

    public StoryProgressModel StoryProgressModel { get; set; } = null!;

    public LabProgressModel LabProgressModel { get; set; } = null!;

    public BulletinBoardModel BulletinBoardModel { get; set; } = null!;

    /// <summary>Null unless a portal run is under way.</summary>
    public PortalModel? Portal { get; set; }

    public CurrentMissionModel CurrentMission { get; set; } = null!;

    /// <summary>The tiers whose characters are promoted without asking.</summary>
    [JsonProperty]
    public HashSet<Tier> AutoPromotionFilter { get; private set; } = [];

    public GachaModel GachaModel { get; set; } = null!;

    public TaskListModel TaskListModel { get; set; } = null!;

    public EventRuleBrokerModel EventRuleBrokerModel { get; set; } = null!;

    public ResourceGeneratorModel ResourceGenerator { get; set; } = null!;

    public SeenItemsModel Seen { get; set; } = null!;

    public InboxModel Inbox { get; set; } = null!;

    public DailyLoginEventModel LoginModel { get; set; } = null!;

    public GamingTableModel GamingTable { get; set; } = null!;

    public EventQuestListModel EventQuestsListModel { get; set; } = null!;

    [JsonIgnore]
    public IocContainer Services { get; } = new();

    /// <summary>The seeds behind random rewards.</summary>
    [JsonIgnore]
    public IRandomModelProvider Seed
    {
        get => _seed!;
        set => _seed = (SeedModel)value;
    }

    // The next five are no longer used, but older versions of the game still read them from the file.

    public long InitialLootDropSeed { get; set; }

    public long GenericRewardsLootDropSeed { get; set; }

    public long PortalInitTime { get; set; }

    public long PortalEndTime { get; set; }

    public string? TermsAndConditionsId { get; set; }

    public IdfaData IdfaData { get; set; }

    /// <summary>Empty when the player is in no club.</summary>
    public Guid ClubId { get; set; }

    public ClubBossBattleTokenModel? ClubBossBattleToken { get; set; }

    public BlockedPlayersModel BlockedPlayers { get; set; } = null!;

    public CorvelShopModel Shop { get; set; } = null!;

    [JsonIgnore]
    public IAvailabilityResolverModel AvailabilityResolver
    {
        get => _availabilityResolverModel!;
        set => _availabilityResolverModel = (AvailabilityResolverModel)value;
    }

    /// <summary>Null until the feature has been open to the player.</summary>
    public AdventureModel? AdventureModel { get; set; }

    /// <summary>Null until the track was first prepared for the player.</summary>
    public BrenmoorHeroModel? BrenmoorHeroModel { get; set; }

    /// <summary>Empty without a mission.</summary>
    public string CurrentMissionIdSafe => CurrentMission?.BattleLevelDefinition?.Id ?? "";

    public bool IsCurrentMissionClubBoss => CurrentMission is { IsClubBossGameMode: true };

    /// <summary>Somebody came with the last victory whom the player has not been shown yet.</summary>
    public bool HasHeroesToMeet => CurrentMission.HasHeroesToMeet && !Seen.IsSeen(CurrentMission.HeroesWonId, SeenItemType.News);

    public bool IsInClub => ClubId != Guid.Empty;

    /// <summary>Chapter and mission of the default difficulty, such as 3-7.</summary>
    public string StoryProgress => StoryProgressModel is { } story
        ? $"{story.DefaultDifficultyChapter}-{story.DefaultDifficultyMission}"
        : "";

    public T? GetSingleton<T>() where T : class => Services.GetSingleton<T>();

    public T GetRequiredSingleton<T>() where T : class => Services.GetRequiredSingleton<T>();

    public string GetNameForHierarchy() => "Player " + PlayerDetails.PlayerName;

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new PlayerModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }

    /// <summary>A player who is in a club stays there.</summary>
    public void OnGroupJoined(Guid groupId)
    {
        if (!IsInClub) ClubId = groupId;
    }

    public void SetAutoPromotionSetting(IEnumerable<Tier> tiers) => AutoPromotionFilter = [.. tiers];

    /// <summary>Writes what customer support can find the player by; does nothing in a player that is not set up yet.</summary>
    public void SaveSupportInfo(SupportSearchIndexField field, string value) =>
        MainInventory?.AsBlackboard()?.SetString(ItemType.SupportInfo, field.ToString(), value);
}
