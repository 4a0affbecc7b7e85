namespace Corvel.UI.Missions;

/// <summary>An enemy that waits in a mission.</summary>
public sealed class EnemyPreviewViewModel : IViewModel
{
    const int MaxEnemyPreviews = 3;

    readonly ILocalizationProvider _localizationProvider;
    readonly string _displayNameLocalizationKey;

    public EnemyPreviewViewModel(EnemyInstanceDefinition enemy, ILocalizationProvider localizationProvider, PlayerModel playerModel)
    {
        localizationProvider.ThrowIfNull(nameof(localizationProvider));
        enemy.DisplayNameKey.ThrowIfNullOrEmpty(nameof(enemy.DisplayNameKey));
        (_localizationProvider, _displayNameLocalizationKey) = (localizationProvider, enemy.DisplayNameKey!);
        Level = playerModel.GetAdjustedEnemyLevel(enemy.Level, playerModel.CurrentMission.GameplayMode);
        (Faction, Rarity, DefinitionId, PreviewPrefabPath) = (enemy.Faction, enemy.Rarity, enemy.DefinitionId!, enemy.PreviewPrefabPath!);
    }

    /// <summary>The strongest of those who wait in the player's current mission.</summary>
    public static IReadOnlyList<EnemyPreviewViewModel> CreateAll(PlayerModel player, ILocalizationProvider localization)
    {
        var enemies = player.CurrentMission.UniqueEnemies;
        if (!enemies.TrySelectMultiPartEnemyForPreview(out var shown)) shown = enemies.SelectEnemiesForPreview();
        return [.. shown.Take(MaxEnemyPreviews).Select(enemy => new EnemyPreviewViewModel(enemy, localization, player))];
    }

    public string PreviewPrefabPath { get; }

    public int Level { get; }

    public FactionColor Faction { get; }

    public Rarity Rarity { get; }

    public string DefinitionId { get; }

    public string DisplayName => _localizationProvider.Get(_displayNameLocalizationKey);
}
