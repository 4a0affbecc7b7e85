namespace Corvel.Tests;

/// <summary>What many battles share: the content, read once, and never changed by a battle.</summary>
sealed class Arena
{
    readonly IContentManager content;

    public Arena(IContentManager content)
    {
        this.content = content;
        Heroes = content.GetCharacterProvider();
        Enemies = content.GetEnemyProvider();
        Settings = content.GetConfigProvider();
        Missions = [.. content.GetStoryProvider().GetMissionDefinitions().OrderBy(mission => mission.ChapterNumber).ThenBy(mission => mission.MissionNumber)];
        var game = content.GetGameData();
        Abilities = new AbilityDefinitionProvider(new AbilityDefinitionParser(
            game.AbilityDefinitions, [.. Heroes.Definitions, .. Enemies.Definitions, .. game.GemAbilityOwnerDefinitions]));
    }

    public ICharacterProvider Heroes { get; }

    public IEnemyProvider Enemies { get; }

    public IConfigProvider Settings { get; }

    public IAbilityDefinitionProvider Abilities { get; }

    public IReadOnlyList<StoryMissionDefinition> Missions { get; }

    /// <summary>The floors of the laboratory, from the ground up.</summary>
    public IReadOnlyList<LabFloorDefinition> Floors => content.GetGameData().LabDefinitionProvider.Definitions.First().FloorsForValidation;

    public BattleLevelInstance Prepare(StoryMissionDefinition mission) =>
        Prepare(mission.Id, mission.LevelId, mission.EnemyLevelOffset, mission.EnemyRarityOffset);

    public BattleLevelInstance Prepare(LabFloorDefinition floor) =>
        Prepare(floor.Id, floor.BattleLevelDefinitionId, floor.EnemyLevelOffset, floor.EnemyRarityOffset);

    /// <summary>The lonely field on which a club's boss stands.</summary>
    public BattleLevelInstance Prepare(EnemyDefinition clubBoss) =>
        new(new ClubBossBattleCreator().GetLevelDefinition(clubBoss), Enemies, clubBoss.Id, null, null);

    public InventoryItem[] CreateTeam(IEnumerable<string> heroes, int level) => [.. heroes.Select((id, index) =>
    {
        var upgrades = (ICharacterUpgradeProvider)Heroes;
        var hero = new InventoryItem { RefId = index + 1 };
        hero.InitCharacterWithDefinition(upgrades.GetDefinition(id), upgrades);
        hero.SetLevelAndUpdateCharacterNonSerializedFields(level, upgrades);
        return hero;
    })];

    BattleLevelInstance Prepare(string id, string levelId, int levelOffset, int rarityOffset)
    {
        var level = content.GetBattleDataProvider().GetBattleLevelDefinition(levelId).Clone();
        level.ApplyEnemyLevelOffset(levelOffset);
        level.ApplyEnemyRarityOffset(rarityOffset);
        return new(level, Enemies, id, null, null);
    }
}
