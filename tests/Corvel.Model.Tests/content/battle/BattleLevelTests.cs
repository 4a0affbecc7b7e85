/*
 * Checks battle levels on their way from JSON text to a started battle: reading, validation, the
 * offsets that make a battle harder, and the stats an enemy begins with. Tests that need a valid
 * level take the constant Level, one wave with a single Ox of level 3 and rarity Great, and pass
 * it through Read. Strength reduces such a level to the pair of values that the offsets change.
 */
namespace Corvel.Model.Tests.Content;

public sealed class BattleLevelTests
{
    const string Ox = "{'Id': 'Enemy_Ox', 'Level': 3, 'Rarity': 'Great', 'Objective': true}";
    const string Wave = "{'WaveEnemyLayoutDefinitions': [" + Ox + "]}";
    const string Level = "'Id': 'L1', 'Rows': 4, 'Columns': 14, 'EnemyWaveDefinitions': [" + Wave + "]";

    [Fact]
    public void AHarderBattleLeavesTheSharedLevelAlone()
    {
        var shared = Read(Level);

        // The offsets go to the clone only: level 3 + 2 gives 5 and Great moves one step up to
        // GreatPlus, while the shared level must still answer 3 and Great.
        var harder = shared.Clone();
        harder.ApplyEnemyLevelOffset(2);
        harder.ApplyEnemyRarityOffset(1);

        Assert.Equal((5, Rarity.GreatPlus), Strength(harder));
        Assert.Equal((3, Rarity.Great), Strength(shared));
        // A further clone carries the level offset over but not the rarity offset, so 5 remains
        // and GreatPlus falls back to Great.
        Assert.Equal((5, Rarity.Great), Strength(harder.Clone()));
    }

    /// <summary>
    /// Level 3 - 5 would be -2 and is held at 1, and Good cannot sink lower. UltraPlus3 raised by 4
    /// stops at UltraPlus4.
    /// </summary>
    [Theory]
    [InlineData(Rarity.Good, -5, -3, 1, Rarity.Good)]
    [InlineData(Rarity.UltraPlus3, 0, 4, 3, Rarity.UltraPlus4)]
    public void OffsetsStayWithinWhatExists(Rarity rarity, int levelOffset, int rarityOffset, int level, Rarity expected)
    {
        var enemy = new EnemyLayoutDefinition("Enemy_Ox", 0, 0, 3, rarity, true, 0, levelOffset, rarityOffset);
        Assert.Equal((level, expected), (enemy.CalculatedLevel, enemy.CalculatedRarity));
    }

    /// <summary>
    /// Places count from zero, so row 3 and column 13 are the last ones allowed. The constructor
    /// itself refuses the others.
    /// </summary>
    [Theory]
    [InlineData(3, 13, null)]
    [InlineData(4, 0, "Enemy row 4 is out of the bounds")]
    [InlineData(0, 14, "Enemy column 14 is out of the bounds")]
    public void EnemiesStandOnTheBoard(int row, int column, string? message) => Assert.Equal(
        message,
        Record.Exception(() => new EnemyLayoutDefinition("Enemy_Ox", row, column, 1, Rarity.Good, true, 0, 0, 0))?.Message);

    [Theory]
    [InlineData(Level, null)]
    [InlineData("'Rows': 1, 'Columns': 1", "(Parameter 'EnemyWaveDefinitions')")]
    [InlineData("'Columns': 14, 'EnemyWaveDefinitions': [" + Wave + "]", "Rows 0 is not positive.")]
    [InlineData("'Rows': 1, 'Columns': 1, 'IsEnragingBattle': true, 'EnemyWaveDefinitions': [" + Wave + "," + Wave + "]",
        "EnemyWaveDefinitions cant have more than 1 wave in an EnragingBattle")]
    [InlineData("'Rows': 1, 'Columns': 1, 'EnemyWaveDefinitions': [{'WaveEnemyLayoutDefinitions': [{'Id': 'Enemy_Ox'}]}]",
        "Wave doesn't contain any objective enemy, not valid")]
    public void AFaultyLevelIsRefused(string members, string? message)
    {
        // Read runs before Record.Exception is entered, so only faults of validation are recorded;
        // a text that cannot be read fails the test.
        var fault = Record.Exception(Read(members).ThrowIfInvalid);
        // Without an expected message this line accepts any fault, and the next one demands that
        // there is none.
        Assert.EndsWith(message ?? "", fault?.Message ?? "");
        Assert.Equal(message is null, fault is null);
    }

    /// <summary>
    /// These faults come up while reading, before ThrowIfInvalid could be called.
    /// </summary>
    [Theory]
    [InlineData("'Rows': null")]
    [InlineData("'IsEnragingBattle': null")]
    public void ANumberOrFlagCannotBeNull(string members) => Assert.Throws<InvalidOperationException>(() => Read(members));

    [Fact]
    public void ABattleBeginsWithTheStatsOfEveryEnemy()
    {
        var enemies = BattleContent.Enemies(levels: 3, "1.5");

        var battle = new BattleLevelInstance(Read(Level), enemies, "Chapter1Mission1", null, null);

        var ox = Assert.Single(Assert.Single(battle.EnemyWaves));
        // Attack 10 grows by 1.5 for level 2, by 1.5 for level 3 and by 1.2 for Great: 10 * 2.25 *
        // 1.2 = 27.
        Assert.Equal(("Enemy_Ox", 3, "27.000"), (ox.DefinitionId, ox.Level, ox.MaxAttack.ToString()));
        Assert.Equal(ox.MaxHealth, new EntityDefinition(ox).MaxHealth);
        Assert.Throws<ArgumentNullException>(() => new BattleLevelInstance(Read(Level), enemies, "", null, null));
    }

    [Fact]
    public void TheFirstSettingsOfAMissionCount()
    {
        // Both settings belong to mission M and the first in the document wins, so the delay is
        // that of a. The unknown list 'Later' does not disturb the reading.
        var provider = new BattleDataProvider(ContentReader.Read<BattleDataContainer>($$"""
            {'BattleLevelDefinition': [{ {{Level}} }], 'Later': [{}],
             'BattleLevelOptionalConfigurations': [{'Id': 'a', 'MissionId': 'M', 'PreSpawnEnemyWaveDelaySeconds': '1.5'},
                                                   {'Id': 'b', 'MissionId': 'M'}]}
            """));

        Assert.True(provider.TryGetBattleLevelOptionalConfigurationsByMissionId("M", out var settings));
        Assert.Equal(("a", "1.500"), (settings.Id, settings.PreSpawnEnemyWaveDelaySeconds.ToString()));
        // An unknown mission is an ordinary false, whereas an unknown level id throws.
        Assert.False(provider.TryGetBattleLevelOptionalConfigurationsByMissionId("N", out _));
        Assert.Equal("Level definition with id L2 not found",
            Assert.Throws<InvalidOperationException>(() => provider.GetBattleLevelDefinition("L2")).Message);
    }

    static BattleLevelDefinition Read(string members) => ContentReader.Read<BattleLevelDefinition>($"{{{members}}}");

    static (int Level, Rarity Rarity) Strength(BattleLevelDefinition level)
    {
        var enemy = level.EnemyWaveDefinitions[0].WaveEnemyLayoutDefinitions[0];
        return (enemy.CalculatedLevel, enemy.CalculatedRarity);
    }
}
