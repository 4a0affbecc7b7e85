/*
 * Runs battle commands at chosen times to see which of them take effect, and checks that a picked
 * target survives serialization. The constructor starts the battle at time 0, and Execute gives
 * each command a context with the wanted time and the shared services, whose log receives the
 * warning of a refused timeout.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class TurnCommandTests
{
    const long EndTime = 5000;

    readonly FakeGameServices services = new();
    readonly BattleModel battle = new SampleBattle(SampleContent.CreateTeam(), 1700000038000).Model;

    public TurnCommandTests() => Execute(new StartBattleCommand(battle), time: 0);

    /// <summary>
    /// At 4999 the ability and the swap are played and the timeout is refused with a warning; at
    /// 5000, the end itself, both are ignored and the timeout ends the battle.
    /// </summary>
    [Theory]
    [InlineData(EndTime - 1, true, "Trying to timeout battle even though battle is not timed out")]
    [InlineData(EndTime, false, null)]
    public void WhenTheTimeIsUpNothingIsDoneButToEndTheBattle(long time, bool isPlayed, string? refusal)
    {
        battle.InitializeBattleTimer(new Timer(0, EndTime));
        // Gives the caster mana, so that it is the time that decides whether the ability is
        // played.
        battle.BattleTeam.Models[2].AlterMana(60, alteredByEffect: false);

        Execute(new ExecuteCharacterAbilityCommand(battle, 2, default), time);
        Execute(new StartTurnSwapGemsCommand(battle, new GridIndex(2, 1), new GridIndex(2, 2), null), time);
        Assert.Equal((isPlayed ? 1 : 0, isPlayed), (battle.TurnOperationOrder.ExecutedCharacterAbilities, battle.TurnOperationOrder.TotalMatches.Count > 0));

        Execute(new BattleTimeOutCommand(battle), time);
        Assert.Equal(isPlayed ? null : EndCondition.Timeout, battle.EndResult?.EndCondition);
        if (refusal is not null) Assert.Equal(["Warn: " + refusal], services.Log.Entries);
        Assert.Equal(
            "BattleTimer can only be initialized once",
            Assert.Throws<InvalidOperationException>(() => battle.InitializeBattleTimer(new Timer(0, EndTime))).Message);
    }

    /// <summary>What the player picked must reach the service, which plays the same battle.</summary>
    [Fact]
    public void ThePickedTargetTravelsWithTheCommand()
    {
        var serializer = new JsonSerializer();
        var cell = new ExecuteCharacterAbilityCommand(battle, 4, new ManualTargetSelection(new GridIndex(3, 5)));
        var enemy = new ExecuteCharacterAbilityCommand(battle, 0, new ManualTargetSelection(2));

        foreach (var command in new[] { cell, enemy })
        {
            // Comparing the serialized forms before and after a round trip needs no equality on
            // the commands.
            var saved = serializer.SerializeWithType(command);
            Assert.Equal(saved, serializer.SerializeWithType(serializer.DeserializeWithType(saved)!));
        }
        Assert.Contains("\"Row\":3,\"Column\":5", System.Text.Encoding.UTF8.GetString(serializer.Serialize(cell)));
        Assert.Contains("\"EntityIndex\":2", System.Text.Encoding.UTF8.GetString(serializer.Serialize(enemy)));
    }

    /// <summary>
    /// A command that reads one of the null parts of this context would fail, so only commands that
    /// do without them can run here.
    /// </summary>
    void Execute(ModelCommand command, long time) =>
        command.Execute(new ModelCommandContext(Guid.Empty, null!, null!, null!, null!, null!, null!) { BroxContext = services, Time = time });
}
