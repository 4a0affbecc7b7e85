namespace Corvel.Client.Tests.Content;

public sealed class ShippedContentTests
{
    public static TheoryData<string> Documents => [.. Directory.EnumerateDirectories(ShippedContent.Folder).Select(folder => Path.GetFileName(folder))];

    [Theory]
    [MemberData(nameof(Documents))]
    public void EveryDocumentIsAccepted(string document)
    {
        var content = ShippedContent.Load();
        var path = document is "JsonLocalizationData" or "NewsItem" ? document + "/en-US" : document;
        Assert.NotNull(content.GetContent<object>(path) is LazyContentLoader loader ? loader.Value : content.GetContent<object>(path));
    }

    [Fact]
    public void EveryMissionKnowsTheStatsAndAbilitiesOfItsEnemies()
    {
        var content = ShippedContent.Load();
        var abilities = new PlayerSession(content: content).Player.AbilityDefinitionProvider;
        Assert.All(content.GetStoryProvider().GetMissionDefinitions(), mission =>
        {
            var level = content.GetBattleDataProvider().GetBattleLevelDefinition(mission.LevelId).Clone();
            level.ApplyEnemyLevelOffset(mission.EnemyLevelOffset);
            var enemies = new BattleLevelInstance(level, content.GetEnemyProvider(), mission.Id, null, null).EnemyWaves.SelectMany(wave => wave);
            Assert.All(enemies, enemy =>
            {
                var written = content.GetEnemyProvider().GetDefinition(enemy.DefinitionId!);
                Assert.Equal(mission.EnemyLevelOffset + 1, enemy.Level);
                Assert.True(enemy.MaxHealth >= written.Health && enemy.MaxAttack >= written.Attack);
                Assert.Equal(
                    written.OwnedAbilityNames.Values.Order(),
                    abilities.GetAbilitiesForLevel(written.Id, enemy.Level)!.Values.Select(ability => ability.Name).Order());
            });
        });
    }
}
