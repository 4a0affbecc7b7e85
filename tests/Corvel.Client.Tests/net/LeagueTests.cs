namespace Corvel.Client.Tests.Net;

using Corvel.Model.League;

/// <summary>Neighbours enter a league on a service that keeps its leaderboards.</summary>
public sealed class LeagueTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly GameService service;
    readonly Device device;
    readonly Dictionary<Guid, SharedModel> known = [];

    public LeagueTests()
    {
        service = new(new Orchard(clock), Orchard.Serializer, clock);
        device = new Device(new Orchard(clock), clock, new DirectTransport(service)).Join();
        device.Pipeline.OnSharedModel += (id, model) => known.Add(id, model!);
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void WhoeverEntersHasAPlaceOnALeaderboard()
    {
        var tier = Create<LeagueTierSharedModel>(new CreateLeagueTierCommand("Lamps"));
        var entrants = Enumerable.Range(1, 8).Select(number =>
        {
            var id = Create<Entrant>(new CreateEntrantCommand { Score = number });
            Enter(tier, id, "Spring", start: 1000);
            return (Entrant)known[id];
        }).ToList();

        Assert.Equal("0 0 0 0? 1 1 0 1?", string.Join(' ', entrants.Select(entrant => $"{entrant.Bucket!.Index}{(entrant.Bucket.Settled ? "" : "?")}")));
        Assert.Equal("1 2 3 4 7 | 4 5 6 8 | 8", string.Join(" | ", Enumerable.Range(0, 3).Select(index => string.Join(' ', service.Leaderboards[$"Lamps-Spring-{index}"].Values.Order()))));
        Assert.Equal([4, 4], ((LeagueTierSharedModel)known[tier]).GetBucketFill());

        // Nobody gets into a season that is over.
        var late = Create<Entrant>(new CreateEntrantCommand());
        Enter(tier, late, "Summer", start: 2000);
        Enter(tier, late, "Spring", start: 3000);
        Assert.Equal("Summer", ((Entrant)known[late]).Bucket!.SeasonId);
    }

    void Enter(Guid tier, Guid entrant, string season, long start)
    {
        device.Pipeline.ExecuteCommand(new EnterCommand { Tier = tier, Entrant = entrant, Season = season, Start = start });
        device.Play(1);
    }

    Guid Create<T>(ModelCommand command) where T : SharedModel
    {
        device.Pipeline.ExecuteCommand(command);
        device.Play(1);
        Assert.IsType<T>(known.Values.Last());
        return known.Keys.Last();
    }

    /// <summary>Reports its score as soon as it has a place.</summary>
    public sealed class Entrant : SharedModel, ILeagueHandler
    {
        public int Score { get; set; }

        public LeagueTierBucket? Bucket { get; set; }

        public void SetLeagueBucket(LeagueTierBucket tierBucket, ILeaderboardService leaderboardService)
        {
            Bucket = tierBucket;
            tierBucket.UpdateLeaderboard($"{Score}", Score, leaderboardService);
        }

        public void SetCurrentTierPointLimit(int minPoints)
        {
        }
    }

    public sealed class CreateEntrantCommand : ModelCommand
    {
        public int Score { get; set; }

        public override void Execute(ModelCommandContext context) => context.CreateSharedModel(new Entrant { Score = Score });
    }

    public sealed class EnterCommand : ModelCommand
    {
        public Guid Tier { get; set; }

        public Guid Entrant { get; set; }

        public string Season { get; set; } = "";

        public long Start { get; set; }

        public override void Execute(ModelCommandContext context) => context.PublishCommand(
            Tier, new EnterLeagueTierSharedCommand("Lamps", 0, Season, Start, bucketSize: 5, splitSize: 3, Entrant));
    }
}
