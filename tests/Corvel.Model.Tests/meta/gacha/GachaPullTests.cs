/*
 * Checks what gacha pulls cost, what they bring and when they are refused. Pull and PullTen build
 * the commands, and Send either runs them and collects the ids of the heroes or passes them to
 * Refuses, which also makes sure that gold and heroes stay the same. The content has a fair gacha
 * with two equally likely heroes, one whose only weight is zero and one without a price. Promise
 * queues heroes through tutorial steps, and a later pull takes them from that queue.
 */
namespace Corvel.Model.Tests.Meta;

public sealed class GachaPullTests
{
    PlayerSession session = new(content: CreateContent());

    long Gold => session.Inventory.GetAmountWithDefinitionId("Gold");

    [Fact]
    public void PullsArePaidAndBringHeroes()
    {
        Assert.Single(Pull("Fair"));
        // A new player has 100 gold and two heroes. One pull leaves 90 and makes three; ten pulls
        // for 80 leave 10 and make thirteen.
        Assert.Equal((90, 3), (Gold, session.Inventory.Characters.Count()));
        Assert.Equal(10, PullTen("Fair").Count);
        Assert.Equal((10, 13), (Gold, session.Inventory.Characters.Count()));
    }

    [Fact]
    public void ARefusedPullChangesNothing()
    {
        // Leaves 20 gold: too little for another ten, but enough for the single pulls below, which
        // are therefore refused for other reasons.
        PullTen("Fair");
        PullTen("Fair", expected: "The player cannot afford the gacha pull.");
        // The content names no second price for Fair.
        Pull("Fair", useCostA: false, expected: "The gacha Fair is not sold at this price.");
        Pull("MartaGacha", expected: "The gacha MartaGacha is not sold at this price.");
        // The price of 1 gold is affordable, but the draw fails, and the gold must still be there
        // afterwards.
        Pull("Ruin", expected: "Total weights must exceed 0");
    }

    [Fact]
    public void AReloadChangesNoResult()
    {
        // Eight pulls cost 80 of the 100 gold, so none is refused.
        var straight = Enumerable.Range(0, 8).SelectMany(_ => Pull("Fair")).ToList();
        session = new PlayerSession(content: CreateContent());
        var resumed = Enumerable.Range(0, 8).SelectMany(_ =>
        {
            // Reloads before each pull, so the state of the random draws has to be in the save for
            // both series to agree.
            session = new PlayerSession(session.Save(), CreateContent());
            return Pull("Fair");
        }).ToList();

        Assert.Equal(straight, resumed);
        // Both heroes must turn up; if the same one came each time, the comparison above would
        // prove nothing.
        Assert.Equal(2, straight.Distinct().Count());
    }

    [Fact]
    public void ATutorialKeepsItsPromise()
    {
        Promise("Agnes", "Welcome", expected: "Step Welcome does not promise Agnes.");
        Promise("Marta", "Broken", expected: "Missing parameter 2 from Broken. StepType: OverrideGacha expected type: OverrideGacha");
        // Accepted, but its second parameter is 0, so it adds nothing: the queue holds one Marta,
        // from Welcome.
        Promise("Marta", "Late");
        Promise("Marta", "Welcome");
        Assert.Equal(["Marta"], session.Player.GachaModel.PeekEntireQueue());

        // Ruin cannot draw anybody by itself, so this hero can only come from the queue.
        Assert.Equal(["Marta"], Pull("Ruin"));
    }

    List<string> Pull(string gacha, bool useCostA = true, string? expected = null) => Send(new GachaOnePullCommand(
        session.Inventory, session.Player.GachaModel, session.Player.EventRuleBrokerModel, session.Player.AvailabilityResolver, session.Player, gacha, useCostA), expected);

    List<string> PullTen(string gacha, string? expected = null) => Send(new GachaTenPullCommand(
        session.Inventory, session.Player.GachaModel, session.Player.EventRuleBrokerModel, session.Player.AvailabilityResolver, session.Player, gacha, useCostA: true), expected);

    List<string> Send(BuyGachaPullsCommand command, string? expected)
    {
        // Filled by the callback while the command runs; after an expected refusal it is returned
        // empty.
        List<string> pulled = [];
        command.OnGachaResult = characters => pulled.AddRange(characters.Select(character => character.DefinitionId));
        if (expected is null)
            session.Run(command);
        else
            Refuses(command, expected);
        return pulled;
    }

    void Promise(string character, string step, string? expected = null)
    {
        var command = new TutorialGachaPullOverrideCommand(session.Player, character, step);
        if (expected is null)
            session.Send(command);
        else
            Refuses(command, expected);
    }

    void Refuses(Orlend.Sdk.ModelFramework.ModelCommand command, string reason)
    {
        // Taken before the command, so that a payment without heroes, or heroes without a payment,
        // is noticed.
        var before = (Gold, session.Inventory.Characters.Count());
        Assert.Contains(reason, Assert.ThrowsAny<Exception>(() => session.Send(command)).ToString());
        Assert.Equal(before, (Gold, session.Inventory.Characters.Count()));
    }

    static FakeContent CreateContent() => new FakeContent()
        .WithGameData("""
            'GachaDefinition': [
              {'Id': 'Fair', 'PoolString': 'Bakers 1', 'CostA': 'Currency{Gold(-10)}', 'TenCostA': 'Currency{Gold(-80)}'},
              {'Id': 'Ruin', 'PoolString': 'Nobody 1', 'CostA': 'Currency{Gold(-1)}'},
              {'Id': 'MartaGacha', 'PoolString': 'Bakers 1'}],
            'GachaPoolDefinition': [
              {'Id': 'Bakers', 'PoolName': 'Bakers', 'ItemWeightString': 'Marta(1);Agnes(1)'},
              {'Id': 'Nobody', 'PoolName': 'Nobody', 'ItemWeightString': 'Marta(0)'}]
            """)
        .With("JsonTutorialData", ContentReader.Read<TutorialDataContainer>("""
            {'TutorialStepData': [
              {'Id': 'Welcome', 'StepType': 'OverrideGacha', 'Param1': 'Marta', 'Param2': '1'},
              {'Id': 'Late', 'StepType': 'OverrideGacha', 'Param1': 'Marta', 'Param2': '0'},
              {'Id': 'Broken', 'StepType': 'OverrideGacha', 'Param1': 'Marta'}]}
            """));
}
