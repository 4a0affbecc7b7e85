/*
 * Tests how a player climbs the floors of two labs, in a session whose content holds the floors,
 * their battle level and the feature switch. Entering a lab by command sets the current mission
 * and the active lab, and a recorded victory then raises the floor of that active lab. A test
 * therefore enters a lab before it records a victory, and the other lab keeps its own count.
 */
namespace Corvel.Model.Tests.Meta;

public sealed class LabTests
{
    /// <summary>
    /// The third floor is listed before the second, so a lookup by position in the list instead of
    /// by floor number would lead to C3.
    /// </summary>
    const string Floors = """
        {'Id': 'C1', 'LabVariantId': 'Cellar', 'FloorNumber': 1, 'BattleLevelDefinitionId': 'Rats', 'BattleBackgroundPrefab': 'Cellar', 'Reward': 'Currency{Gold(5)}'},
        {'Id': 'C3', 'LabVariantId': 'Cellar', 'FloorNumber': 3, 'BattleLevelDefinitionId': 'Rats', 'BattleBackgroundPrefab': 'Cellar'},
        {'Id': 'C2', 'LabVariantId': 'Cellar', 'FloorNumber': 2, 'BattleLevelDefinitionId': 'Rats', 'BattleBackgroundPrefab': 'Cellar', 'StartDate': 1700000000000},
        {'Id': 'A1', 'LabVariantId': 'Attic', 'FloorNumber': 1, 'BattleLevelDefinitionId': 'Rats', 'BattleBackgroundPrefab': 'Attic'}
        """;

    readonly PlayerSession session = new(content: CreateContent());

    LabProgressModel Progress => session.Player.LabProgressModel;

    [Fact]
    public void EachLabIsClimbedFloorByFloor()
    {
        Enter("Cellar");
        Assert.Equal(("C1", 2), (session.Player.CurrentMission.Id, session.Player.TeamSelection.GetBattleTeam("Lab-Cellar").Characters.Count()));

        Progress.RecordVictoryOnActiveFloor();
        Assert.Equal((2, 1, true), (Progress.GetCurrentFloor("Cellar"), Progress.GetCurrentFloor("Attic"), Progress.AnyProgressOnFirstFloor));
        // The floor reached must come back from the save, not just live in the running session.
        Assert.Equal(2, new PlayerSession(session.Save(), CreateContent()).Player.LabProgressModel.GetCurrentFloor("Cellar"));
    }

    [Fact]
    public void ARefusedFloorLeavesTheMissionInPlace()
    {
        Enter("Cellar");
        Progress.RecordVictoryOnActiveFloor();
        // Makes Attic the mission that the two refusals below must leave untouched.
        Enter("Attic");

        // The second floor opens after this very millisecond, and closes the third until then.
        Refuses("Floor number 2 is not defined or available for lab variant Cellar", "Cellar");
        Refuses("Lab variant with id Well is not recognized", "Well");
        Assert.Equal(("A1", "Attic"), (session.Player.CurrentMission.Id, Progress.ActiveLabId));

        session.Services.Time++;
        Enter("Cellar");
        Assert.Equal("C2", session.Player.CurrentMission.Id);
    }

    void Enter(string lab) => session.Send(new InitializeLabBattleCommand(session.Player, lab));

    /// <summary>
    /// Both parameters are strings, so a swapped pair would still compile.
    /// </summary>
    void Refuses(string reason, string lab) => Assert.Contains(reason, Assert.ThrowsAny<Exception>(() => Enter(lab)).ToString());

    /// <summary>
    /// The floors name the battle level Rats, which must be defined here as well. Floors is
    /// inserted as it stands, while braces written in the interpolated string itself must be
    /// doubled.
    /// </summary>
    static FakeContent CreateContent() => new FakeContent()
        .With("JsonFeatureUnlockData", new FeatureUnlockProvider(ContentReader.Read<FeatureUnlockContainer>("""
            {'FeatureUnlockDefinition': [{'Id': 'Lab', 'Feature': 'Lab', 'MasterEnabled': true}, {'Id': 'Pity', 'Feature': 'GachaPity'}, {'Id': 'AutoPromotion', 'Feature': 'AutoPromotion'}]}
            """)))
        .With("JsonBattleData", new BattleDataProvider(ContentReader.Read<BattleDataContainer>("""
            {'BattleLevelDefinition': [{'Id': 'Rats', 'Rows': 4, 'Columns': 14, 'EnemyWaveDefinitions': [
              {'WaveEnemyLayoutDefinitions': [{'Id': 'Rat', 'Level': 1, 'Rarity': 'Good', 'Objective': true, 'InitialAttackTimer': 1}]}]}]}
            """)))
        .WithGameData($"'LabVariantDefinition': [{{'Id': 'Cellar'}}, {{'Id': 'Attic'}}], 'LabFloorDefinition': [{Floors}]");
}
