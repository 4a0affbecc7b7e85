namespace Corvel.Client.Tests.Content;

public sealed class PortalWalkTests
{
    static readonly ContentManager s_content = ShippedContent.Load();
    static readonly PortalNodeType[] s_rooms =
        [PortalNodeType.Battle, PortalNodeType.Heal, PortalNodeType.Resurrect, PortalNodeType.AddCharacter, PortalNodeType.Portal];

    /// <summary>Through won and lost fights, rests, recruits, relics and chests, to the end of the run.</summary>
    [Fact]
    public void ARunGoesAlikeWhetherOrNotTheGameIsClosedAfterEachCommand()
    {
        var player = Train();
        var (seed, walk) = Enumerable.Range(1, 100).Select(seed => (seed, new PortalWalk(SetOut(player), seed).Play())).First(one => MeetsEverything(one.Item2));
        var interrupted = new PortalWalk(SetOut(player), seed, reloaded: true).Play();

        Assert.Equal(walk.Way, interrupted.Way);
        Assert.Equal(walk.Course.Value, interrupted.Course.Value);
        Assert.Equal(walk.Session.SaveWithoutIds(), interrupted.Session.SaveWithoutIds());
    }

    static bool MeetsEverything(PortalWalk walk) => walk.Run.IsPortalCompleted && walk.LostBattles > 0 && walk.Run.AcquiredRelics.Any()
        && s_rooms.All(walk.Way.Contains);

    /// <summary>Whoever is lucky finds the same relic again and again.</summary>
    [Fact]
    public void NoRelicPaysForPowersWithoutEnd()
    {
        var player = Train();
        foreach (var relics in s_content.GetPortalProvider().RelicDefinitions.GroupBy(relic => relic.Name))
        {
            var session = SetOut(player);
            Take(session, Enumerable.Repeat(relics.Last(), 5));
            new PortalWalk(session, seed: 1).Play();
        }
    }

    [Fact]
    public void ABattleBeginsWithEveryRelicThereIs()
    {
        var session = SetOut(Train());
        Take(session, s_content.GetPortalProvider().RelicDefinitions);
        var walk = new PortalWalk(session, seed: 1);
        walk.Fight("1.2.1");
        Assert.Equal(0, walk.LostBattles);
    }

    [Fact]
    public void ALostBattleBeginsAnewWhenItsFoesHaveLeftTheGame()
    {
        var session = SetOut(Train());
        session.Run(_ => session.Player.Portal!.EnemyGridState = new EnemyGridState(0, [new EnemyBattleModelState { DefinitionId = "Enemy_OfOldTimes", CurrentHealth = 1 }]));
        var walk = new PortalWalk(session, seed: 1);
        walk.Fight("1.2.1");
        Assert.Equal(0, walk.LostBattles);
    }

    static void Take(PlayerSession session, IEnumerable<RelicDefinition> relics) => session.Run(context =>
    {
        foreach (var relic in relics)
        {
            session.Player.Portal!.AddOption(PortalRewardOption.FromRelic(Model.Relic.FromDefinition(relic)));
            session.Player.Portal.SelectOption(0, context);
        }
    });

    static byte[] Train()
    {
        var session = new PlayerSession(content: s_content);
        session.Run(new ReceiveItemsCommand(session.Player, $"Character{{{string.Join(',', s_content.GetCharacterProvider().Definitions.Select(hero => hero.Id + "(1)"))}}}"));
        session.Run(new TrainHeroesCommand(session.Player, 24));
        return session.Save();
    }

    static PlayerSession SetOut(byte[] player)
    {
        var session = new PlayerSession(player, s_content);
        session.Run(new InitializePortalCommand(session.Player, "LongKitchen"));
        return session;
    }
}
