/*
 * Checks the rules, written as text, by which screens ask about the player, the inventory and the
 * portal. The evaluator is created once per test over the session's player and content. Later
 * changes to the session, such as gifts or a new portal, must show in the next evaluation without
 * building it anew.
 */
namespace Corvel.Client.Tests.UI.Common;

public sealed class ClientExpressionEvaluatorTests
{
    readonly PlayerSession session = new();
    readonly ClientExpressionEvaluator rules;

    public ClientExpressionEvaluatorTests() => rules = new(session.Player, session.Content);

    /// <summary>
    /// These rules hold for a session nobody has touched. Without a portal its questions still have
    /// answers: CharactersAlive is -1, which differs from the 0 of a portal that has no characters,
    /// and the available nodes are false.
    /// </summary>
    [Theory]
    [InlineData("Player.ChapterProgress == 1 && Player.ChapterProgress(\"DefaultStoryDifficulty\") == 1")]
    [InlineData("Player.CharactersAtOrAboveLevel(1) == 2 && Inventory.Gold == 100")]
    [InlineData("Player.Portal.Id == \"\" && Player.Portal.CharactersAlive == -1")]
    [InlineData("!Player.Portal.AvailableNodes.Battle && !Player.Portal.AvailableNodes.Battle.Boss")]
    public void ScreensCanAskAboutANewPlayer(string rule) => Assert.True(rules.EvaluateValue(rule));

    [Fact]
    public void WhatIsGainedLaterCanBeNamed()
    {
        session.Give("Gem", 3);
        Assert.True(rules.EvaluateValue("Inventory.Gem == 3"));
    }

    [Fact]
    public void ThePortalTellsWhereItsWaysLead()
    {
        var start = new PortalMissionNode { Id = "1.1.1", NodeType = PortalNodeType.Start, IsCurrentNode = true };
        var fight = new PortalMissionNode { Id = "1.2.1", NodeType = PortalNodeType.Battle, Settings = new(PortalBattleType.Boss, "Cellar", []) };
        var shop = new PortalMissionNode { Id = "1.3.1", NodeType = PortalNodeType.Shop };
        var stage = new PortalStageNode { Id = "1", Stage = 1, IsCurrentNode = true };
        // The way through the stage is start, fight, shop. The portal then holds this one stage as
        // both its entry and its exit.
        stage.Builder.AddEntryNode(start).AddExitNode(shop).AddEdge(start, fight, new(start.Id, fight.Id)).AddEdge(fight, shop, new(fight.Id, shop.Id));
        var portal = session.Player.Portal = new() { Id = "Gate" };
        portal.Builder.AddEntryNode(stage).AddExitNode(stage);
        // The portal is set but not started, so no node counts as available yet.
        Assert.False(rules.EvaluateValue("Player.Portal.AvailableNodes.Battle"));

        stage.Start();
        portal.Start();

        Assert.True(rules.EvaluateValue("Player.Portal.Id == \"Gate\" && Player.Portal.StageNumber == 1 && Player.Portal.CharactersAlive == 0"));
        // One edge leads from the current node to the fight, so Battle is available, and so is its
        // kind, Boss. The shop lies two edges away and isn't.
        Assert.True(rules.EvaluateValue("Player.Portal.AvailableNodes.Battle && Player.Portal.AvailableNodes.Battle.Boss"));
        Assert.False(rules.EvaluateValue("Player.Portal.AvailableNodes.Shop || Player.Portal.AvailableNodes.Battle.Normal"));
    }

    [Fact]
    public void AFeatureOpensWhenItIsOnAndItsRuleHolds()
    {
        // GachaPity is open from the beginning, the other two are not. Gold starts at 100, so the
        // 901 given next make 1001, which satisfies the rule of Adventure.
        Assert.Equal((true, false, false), (rules.IsFeatureUnlocked(FeatureUnlock.GachaPity), rules.IsFeatureUnlocked(FeatureUnlock.Lab), rules.IsFeatureUnlocked(FeatureUnlock.Adventure)));
        session.Give("Gold", 901);
        Assert.True(rules.IsFeatureUnlocked(FeatureUnlock.Adventure));
    }
}
