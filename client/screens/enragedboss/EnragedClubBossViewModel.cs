namespace Corvel.UI;

/// <summary>The boss that comes on a few days of the year, and when that is.</summary>
public sealed class EnragedClubBossViewModel(IEnragedClubBossProvider bosses, ILocalizationProvider texts, long time) : IViewModel
{
    readonly EnragedClubBossCycleDefinition? _cycle = bosses.EnragedClubBossCycleDefinitions.Values
        .Where(cycle => cycle.CooldownEndDate > time)
        .MinBy(cycle => cycle.StartDate);

    EnragedClubBossDefinition Boss => _cycle is null
        ? bosses.EnragedClubBossDefinitions.Values.First()
        : bosses.EnragedClubBossDefinitions[_cycle.EnragedClubBossDefinitionId];

    public string BossName => texts.Get($"Enemy.Name.{Boss.EnemyDefinitionId}");

    /// <summary>The address of the figure.</summary>
    public string BossPath => Boss.BossPreviewPath!;

    public string DateText => _cycle is null
        ? texts.Get("EnragedClubBoss.NoDate")
        : texts.Get("EnragedClubBoss.Next", PostDate.Format(texts, _cycle.StartDate));
}
