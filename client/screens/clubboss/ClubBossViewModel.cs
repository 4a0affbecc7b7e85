namespace Corvel.UI;

/// <summary>The boss of the player's club. Before the club or its boss has arrived, everything has a value that waits.</summary>
public sealed class ClubBossViewModel : IViewModel
{
    /// <summary>What a boss answers to blows.</summary>
    const int Retorts = 3;

    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;

    ClubSharedModel? _clubModel;
    ClubBossReward? _reward;
    int _maxAttempts;

    public ClubBossViewState ViewState { get; set; }

    /// <summary>Where a touch of the ranking leads.</summary>
    public ClubBossViewState RankingState => ClubBossViewState.BossRanking;

    /// <summary>None before the club has arrived.</summary>
    public ClubBossLinearPathViewModel? LinearPathViewModel { get; private set; }

    public void Initialize(ClubSharedModel? club, int maxAttempts)
    {
        (_clubModel, _maxAttempts) = (club, maxAttempts);
        var member = club?.HasMember(_commandPipeline.PublicId) == true ? club.GetMember(_commandPipeline.PublicId) : null;
        _reward = member?.BossReward;
        LinearPathViewModel = club is null ? null : new(member?.PreviousBossFought ?? default, club, GameData, () => _commandPipeline.Time);
    }

    // --- The boss ---

    public string BossName => Enemy is { } enemy ? _localizationProvider.Get(enemy.NameKey) : "???";

    /// <summary>
    /// Such as "Tier 3. It has opinions.", and later how often it has fallen. Whoever is alone in the club has the first place
    /// then, and needs no other victory.
    /// </summary>
    public string BossTier => _clubModel is { } club
        ? _localizationProvider.Get("ClubBoss.Tier", club.BossTier, Status is { TimesKilled: > 0 and var falls }
            ? _localizationProvider.Get(club.Members.Count == 1 ? "ClubBoss.Safe" : "ClubBoss.Falls", falls)
            : _localizationProvider.Get($"ClubBoss.Tier.{club.BossTier}.Name"))
        : "";

    /// <summary>The figure of the boss; none before it has come.</summary>
    public string? CurrentBossPath => TimerIsCooldown ? $"{Enemy?.PrefabPath}-Asleep" : Enemy?.PrefabPath;

    /// <summary>What is in the air around it.</summary>
    public string? CurrentBossEffectPath => Enemy is null ? null : TimerIsCooldown ? "ui/clubboss/Snore" : "ui/clubboss/Sparks";

    public float BossHealthState => Status is { MaxHealth: > 0 } status ? (float)status.Health / status.MaxHealth : 0;

    public string BossHealthStateText => Status is { } status
        ? _localizationProvider.Get("ClubBoss.Health", GroupedNumber.Write(status.Health), GroupedNumber.Write(status.MaxHealth))
        : "-";

    public string BossHealthPercent => _localizationProvider.Get("Generic.Percent", Math.Ceiling(BossHealthState * 100) / 100);

    public bool ShowBossActiveTimer => TimerState == BossTimerState.Active && Status is not null;

    public bool TimerIsCooldown => TimerState == BossTimerState.Cooldown;

    /// <summary>When it lies down to rest, or gets up again, in Unix milliseconds.</summary>
    public long BossActiveEndTime => Boss?.BossTimer is { } timer ? Now + timer.TimeLeft(Now, ShowBossActiveTimer ? BossTimerState.Active : BossTimerState.Cooldown) : Now;

    /// <summary>What it has to say about all this; nothing before it has come, and while the purses lie there.</summary>
    public string BossRemark => Status is not { } status || ViewState == ClubBossViewState.BossRewards ? ""
        : TimerIsCooldown ? _localizationProvider.Get("ClubBoss.Resting.Remark")
        : Say(Boss!.BossDefinition!.BossDefinitionId!, BossHealthState switch
    {
        <= .25f => "Low",
        <= .5f => "Half",
        _ when Boss.Log.Count == 0 => "Greeting",
        _ => $"Struck.{1 + (Boss.Log.Count - 1) % Retorts}",
    });

    // --- The player's tries: they end with the boss, and the next one brings new ones ---

    public int AttemptsLeft => Math.Max(0, _maxAttempts - (Participant?.BattleCount ?? 0));

    public string Attempts => TimerIsCooldown ? "" : _localizationProvider.Get("ClubBoss.Tries", AttemptsLeft);

    public IEnumerable<ClubBossTry> Tries => TimerIsCooldown ? [] : Enumerable.Range(0, _maxAttempts).Select(number => new ClubBossTry(number < AttemptsLeft));

    public bool CanStartABattle => ShowBossActiveTimer && AttemptsLeft > 0;

    /// <summary>What the club rooms write on the way to the boss.</summary>
    public string DoorKey => CanStartABattle ? "Club.Boss.Fight" : "Club.Boss.Look";

    /// <summary>The same as the main action of a page.</summary>
    public string MainDoorKey => CanStartABattle ? "ClubBoss.Button.Fight" : "Club.Boss.Look";

    // --- Those who fought ---

    /// <summary>None before the boss has come.</summary>
    public ClubBossRankingViewModel? RankingViewModel => Status is null ? null : new(Boss!, _commandPipeline.PublicId);

    /// <summary>Whoever only looked at the team is among them already.</summary>
    public bool NobodyHasFought => Boss?.Participants.All(participant => participant is { BattleCount: 0, TotalDamage: 0 }) == true;

    /// <summary>Rewards come when the next boss does, and not when the fights end.</summary>
    public bool AwaitsReward => TimerIsCooldown && Participant is { BattleCount: > 0 };

    /// <summary>What there is to win stands where the list of fighters will be.</summary>
    public IEnumerable<ClubBossGradePay> Pays => NobodyHasFought ? new ClubBossRewardPreviewViewModel(_clubModel!, _commandPipeline.ContentManager!).Grades : [];

    // --- How the last boss ended ---

    /// <summary>Empty for a player who waits for nothing. It lies there until all of it has reached the purses.</summary>
    public ClubBossReward PlayerBossReward => _reward ?? new();

    public string RewardText => _localizationProvider.Get("ClubBoss.Reward.Text", RewardGrade, PlayerBossReward.DamageRanking);

    public string RewardGradePath => $"UI_ClubBoss[Icon_Grade_{RewardGrade}]";

    public string RewardDamage => _localizationProvider.Get("ClubBoss.Damage", GroupedNumber.Write(PlayerBossReward.DamageDealt));

    public IEnumerable<InventoryItem> BossRewards => _reward is { } reward
        ? InventoryParser.CreateLocalOnlyInventoryFromString(
            GameData.GetClubBossPay(RewardGrade, reward.BossTier, reward.Defeated), _commandPipeline.ContentManager!, null).Entries
        : [];

    public string ResultTitle => _localizationProvider.Get(WasLastBossDefeated ? "ClubBoss.Defeated.Title" : "ClubBoss.Won.Title");

    public string ResultText => _localizationProvider.Get(
        !WasLastBossDefeated ? "ClubBoss.Won.Text"
        : _clubModel!.BossTier > _clubModel.PreviousBossRecord!.BossTier ? "ClubBoss.Defeated.Text"
        : "ClubBoss.Defeated.Stay",
        _clubModel?.BossTier ?? 0);

    /// <summary>The last word of the last boss.</summary>
    public string ResultRemark => _clubModel?.PreviousBossRecord is { } last ? Say(last.BossDefinitionId, last.BossDefeated ? "Defeated" : "Stays") : "";

    GameDataContainer GameData => _commandPipeline.GetGameData();

    long Now => _commandPipeline.Time;

    ClubBoss? Boss => _clubModel?.Boss;

    ClubBossStatus? Status => Boss?.Status;

    BossTimerState TimerState => Boss?.BossTimer?.CurrentState(Now) ?? BossTimerState.Active;

    ClubBossParticipant? Participant => _clubModel?.GetClubBossParticipant(_commandPipeline.PublicId);

    EnemyDefinition? Enemy => Boss?.BossDefinition?.BossDefinitionId is { } id ? _commandPipeline.GetEnemyProvider().FindDefinition(id) : null;

    ClubBossRankingGrade RewardGrade => ClubBossRewardTierOffsetAdjuster.GetAdjustedGrade(PlayerBossReward.DamageRanking, PlayerBossReward.DamagePerBossHealth);

    /// <summary>The same one speaks in all its tiers: "ClubBoss_TheTownHall_3" is the Town Hall.</summary>
    string Say(string enemyId, string occasion) =>
        _localizationProvider.Get("ClubBoss.Remark", _localizationProvider.Get($"ClubBoss.{enemyId.Split('_')[1]}.{occasion}"));

    bool WasLastBossDefeated => _clubModel?.PreviousBossRecord is { BossDefeated: true };
}

/// <summary>One of the tries that everybody has at a boss.</summary>
public sealed record ClubBossTry(bool IsLeft) : IViewModel
{
    public float Opacity => IsLeft ? 1 : .28f;
}
