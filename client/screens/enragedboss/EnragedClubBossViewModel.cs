namespace Corvel.UI.EnragedClubBoss;

/// <summary>The boss that comes on a few days of the year, and when that is.</summary>
public sealed class EnragedClubBossViewModel : IViewModel
{
    const string NoDamage = "0 Dmg";

    readonly CommandPipeline _commandPipeline;
    readonly ILocalizationProvider _localizationProvider;
    readonly IEnragedClubBossProvider _bosses;
    readonly EnragedClubBossCycleDefinition? _cycle;

    public EnragedClubBossViewModel(
        CommandPipeline commandPipeline, PlayerModel player, ILocalizationProvider localizationProvider, ClubSharedModel clubSharedModel, Guid clientPublicId)
    {
        commandPipeline.ThrowIfNull(nameof(commandPipeline));
        player.ThrowIfNull(nameof(player));
        localizationProvider.ThrowIfNull(nameof(localizationProvider));
        clubSharedModel.ThrowIfNull(nameof(clubSharedModel));
        clientPublicId.ThrowIfEmpty(nameof(clientPublicId));
        (_commandPipeline, _localizationProvider, ClientPublicId) = (commandPipeline, localizationProvider, clientPublicId);
        _bosses = commandPipeline.GetEnragedClubBossProvider();
        _cycle = _bosses.EnragedClubBossCycleDefinitions.Values.Where(cycle => cycle.CooldownEndDate > _time).MinBy(cycle => cycle.StartDate);
    }

    // --- Who comes, and when ---

    public string Title => _localizationProvider.Get($"Enemy.Name.{Boss.EnemyDefinitionId}");

    /// <summary>The address of the figure.</summary>
    public string BossPath => Boss.BossPreviewPath!;

    public string DateText => _cycle is null
        ? _localizationProvider.Get("EnragedClubBoss.NoDate")
        : _localizationProvider.Get("EnragedClubBoss.Next", PostDate.Format(_localizationProvider, _cycle.StartDate));

    public Guid ClientPublicId { get; }

    // --- How the club fares: nobody can fight it yet, so all of this is what a boss shows before its first fight ---

    public string BossName => "";

    public FactionColor BossFaction => FactionColor.L;

    public string TotalClubDamage => NoDamage;

    public float BossNormalizedHealth => 1;

    public int ClubLevel => 0;

    public bool IsNotKilled => _timesKilled == 0;

    public bool IsKilledOnce => _timesKilled == 1;

    /// <summary>The first victory does not count.</summary>
    public int OverkilledTimes => _timesKilled - 1;

    public bool IsOverkilled => OverkilledTimes > 0;

    public bool HasBestScore => false;

    public string CurrentBestScore => NoDamage;

    public bool IsActive => true;

    public bool IsInCooldown => false;

    public long CurrentStateEndTime => 0;

    int _timesKilled => 0;

    long _time => _commandPipeline.Time;

    EnragedClubBossDefinition Boss => _cycle is null
        ? _bosses.EnragedClubBossDefinitions.Values.First()
        : _bosses.EnragedClubBossDefinitions[_cycle.EnragedClubBossDefinitionId];
}
