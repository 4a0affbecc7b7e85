/*
 * Tests the automatic players: TestRunner, which runs test cases in turn and reloads after an
 * error, and MonkeyTester, which sends commands on its own. The first test gives the runner simple
 * Errand cases, the second lets a MonkeyTester choose between Offer contexts, and the third starts
 * both in an installed game and breaks it again and again. Time passes only through Loop.Step,
 * Play and Until.
 */
namespace Corvel.Client.Tests.DevTools;

using Corvel.Client.Tests.App.Boot;
using Corvel.DevTools;

/// <summary>Alone: the tester begins anew after any error in the one log, also after those that other tests ask for.</summary>
[CollectionDefinition(nameof(TesterTests), DisableParallelization = true)]
[Collection(nameof(TesterTests))]
public sealed class TesterTests
{
    [Fact]
    public void ACaseThatMeetsAnErrorBeginsAnewAfterTheReload()
    {
        using var world = new World();
        var (log, hasError) = (new List<string>(), false);
        // The reload clears the error, as a real one would; otherwise the runner would meet it
        // again at once. Both errands write into the same list, so it shows the order across them.
        var runner = SceneObject.Create("Tester").Add<TestRunner>().WithLoggingService(new FakeLog())
            .WithErrorDetectionMethod(() => hasError).WithReloadMethod(() => { log.Add("reload"); hasError = false; })
            .WithTestCase<Errand>(errand => errand.Log = log).WithTestCase<Errand>(errand => errand.Log = log);
        runner.StartTesting();
        runner.CurrentTestCase!.StopTesting();
        Loop.Step(.1f);
        hasError = true;
        Loop.Step(.1f);
        Loop.Step(.1f);

        // The first errand starts and is stopped by hand, and the next step starts the second. The
        // error then stops that one, reloads and starts a case again, which is still running at
        // the end.
        Assert.Equal(["start", "stop", "start", "stop", "reload", "start"], log);
        Assert.False(runner.CurrentTestCase.IsDone);
    }

    /// <summary>Whoever reads "Soft lock" wants to know what led there.</summary>
    [Fact]
    public void TheLastCommandsAreRemembered()
    {
        using var world = new World();
        using var log = new LogCapture();
        var offer = SceneObject.Create("Board").Add<Offer>();
        var rare = SceneObject.Create("Rare").Add<Offer>();
        // With a weight of 0 its commands are never chosen, though they are on offer: rare.Sent
        // stays 0.
        rare.Owner.Add<MonkeyTesterWeightComponent>().Weight = 0;
        var tester = SceneObject.Create("Tester").Add<MonkeyTester>();
        tester.SetupLogging(new FakeLog());
        tester.WithCommandWeights(new("Alike")).WithCommandHistorySize(3).WithSoftLockTimeout(2).WithCommandInterval(.1f).StartTesting();

        while (offer.Sent < 5) Loop.Step(.2f);
        // The history keeps three, newest first, so commands 1 and 2 are gone after the fifth.
        Assert.Equal([5, 4, 3], tester.GetMostRecentCommands().Select(command => ((NumberedCommand)command).Number));
        Assert.Equal(0, rare.Sent);

        // From here nothing is on offer: one context is inactive, the other has run out. Twelve
        // steps of .2 make 2.4, just past the timeout of 2.
        offer.Owner.SetActive(false);
        rare.IsOver = true;
        for (var step = 0; step < 12; step++) Loop.Step(.2f);
        Assert.Equal(["Soft lock - no commands available!", "The last commands, the newest first: NumberedCommand, NumberedCommand, NumberedCommand"],
            log.Lines.TakeLast(2).Select(line => line[(line.IndexOf(": ", StringComparison.Ordinal) + 2)..]));
    }

    /// <summary>An error counts once, however much goes wrong until the next start.</summary>
    [Fact]
    public void TheTesterGoesOnAfterAnErrorUntilStartsLeadToNothing()
    {
        using var game = new InstalledGame { Prepare = static () => DeveloperTools.Start(["--tester", "7"]) };
        game.Start().Until(() => game.State == "MainState");
        var (runner, testers) = (World.Find<TestRunner>()!, new HashSet<ITestCase?> { World.Find<TestRunner>()!.CurrentTestCase });
        for (var start = 0; start < 3; start++)
        {
            // A new container is the sign that the game has started again.
            var session = game.Bootstrapper.IocContainer;
            Log.Error("It broke.");
            game.Until(() =>
            {
                // The next one finds nothing to do, however soon the title page is there.
                ((MonkeyTester)runner.CurrentTestCase!).SetPaused(true);
                // As long as the old session is there, more errors follow. They must not count as
                // further failed starts, or the tester would give up too early.
                if (game.Bootstrapper.IocContainer == session) Log.Error("And so did this.");
                return game.Bootstrapper.IocContainer != session;
            });
            game.Play(.1);
            // Add is false for a tester seen before, so each start has to bring a new one.
            Assert.True(testers.Add(runner.CurrentTestCase));
        }
        // Three starts in a row have led to nothing because their testers were paused. This error
        // brings no fourth start: the runner ends without a test case, after the first tester and
        // three more.
        Log.Error("Again.");
        game.Until(() => runner.CurrentTestCase is null);
        Assert.Equal(4, testers.Count);
    }

    /// <summary>
    /// Notes its start and stop in the list given to it and is done only when stopped, so the
    /// runner never moves on by itself.
    /// </summary>
    sealed class Errand : Component, ITestCase
    {
        public List<string> Log { get; set; } = [];
        public bool IsDone { get; private set; }
        public string Description => "Errand";
        public bool RestartOnErrorState => true;
        public void SetupLogging(ILoggingService loggingService) { }
        public void StartTesting() => Log.Add("start");

        public void StopTesting()
        {
            Log.Add("stop");
            IsDone = true;
        }

        public void Cleanup() { }
    }

    sealed record NumberedCommand(int Number) : IClientCommand;

    /// <summary>Something else each time.</summary>
    sealed class Offer : CommandContext
    {
        public int Sent { get; private set; }
        public bool IsOver { get; set; }

        /// <summary>
        /// The number only moves on when a command is sent, so asking again offers the same one,
        /// and the numbers in the history tell the order of sending.
        /// </summary>
        public override IEnumerable<IClientCommand?> GetAvailableCommandVariations() => IsOver ? [] : [new NumberedCommand(Sent + 1)];

        public override bool SendCommand(IClientCommand command)
        {
            Sent++;
            return true;
        }
    }
}
