/*
 * Covers how the session executes a command: the order of its steps, who may run which kind, and
 * what is left after a failure. Inbox messages are either built here byte by byte or caught from a
 * fake service, then returned by the answer to InboxService.GetPayload, which the next inbox
 * command reads. A failure inside Execute arrives wrapped in an SdkException, while a problem with
 * an inbox message is only logged. The private types at the end write their steps into a journal
 * shared with the test.
 */
namespace Corvel.Model.Tests.Framework;

using Orlend.Sdk.ModelFramework;

public sealed class CommandTests
{
    readonly BakerySession session = new();

    [Fact]
    public void TheStepsOfACommandKeepTheirOrder()
    {
        var journal = new List<string>();
        session.Services.Answers["AnalyticService.SendEvent"] = Note("analytics event");
        session.Game.ModelManager.AddFilter(new JournalFilter(journal));
        session.Game.ModelManager.OnCommandExecuted += command => journal.Add($"announce {command.GetType().Name}");
        var bread = new Bread(journal);
        // The bread is analyzable, so its deletion calls DeleteAnalyticsView and shows up in the
        // journal.
        session.Game.ModelManager.RegisterModel(bread);

        session.Services.Answers["InboxService.GetPayload"] = _ => TrustedMessage(new GiveLoavesCommand());
        session.Run(new ParameterCommand(journal, context =>
        {
            journal.Add("execute");
            context.ModelService.Delete(bread);
            // This only asks for the message; the trusted command starts after the current one has
            // been announced.
            context.ModelService.ExecuteInboxCommand();
        }));

        // The second group lacks the parameters step because GiveLoavesCommand is not an
        // IAnalyzeableCommand. In the first group the deletion precedes the analytics event, so it
        // still belongs to the command that asked for it.
        Assert.Equal(
            [
                "filter for analytics", "parameters", "filter ParameterCommand", "execute", "delete", "analytics event",
                "announce ParameterCommand",
                "filter for analytics", "filter GiveLoavesCommand", "analytics event", "announce GiveLoavesCommand",
            ],
            journal);

        Func<object?[], object?> Note(string step) => _ =>
        {
            journal.Add(step);
            return null;
        };
    }

    [Fact]
    public void ATrustedCommandRunsFromTheInboxOnly()
    {
        // The exception is not wrapped in an SdkException as a failure inside Execute would be,
        // and the loaves stay at 0.
        var refused = Assert.Throws<InvalidOperationException>(() => session.Run(new GiveLoavesCommand { Loaves = 2 }));
        Assert.StartsWith("Client trying to execute TrustedCommand", refused.Message);
        Assert.Equal(0, session.Baker.Loaves);

        session.Deliver(message => message
            .Write((byte)InboxMessageType.TrustedCommand)
            .Write(BakerySession.Serializer.SerializeWithType(new GiveLoavesCommand { Loaves = 2 })));

        Assert.Equal(2, session.Baker.Loaves);
    }

    [Fact]
    public void ASupportCommandFindsThePlayerByItself()
    {
        DeliverSupportCommand(typeof(ReplaceLoavesCommand), """{"Loaves":9}""");

        Assert.Equal(9, session.Baker.Loaves);
    }

    [Fact]
    public void ASupportMessageCannotBuildAnythingButASupportCommand()
    {
        // GiveLoavesCommand is a real command but not a support command. Its type is refused with
        // a log entry, Run does not throw and the 9 loaves never arrive.
        DeliverSupportCommand(typeof(GiveLoavesCommand), """{"Loaves":9}""");

        Assert.Contains("Unknown support command type " + typeof(GiveLoavesCommand).FullName,
            Assert.Single(session.Services.Log.Errors));
        Assert.Equal(0, session.Baker.Loaves);
    }

    [Fact]
    public void ADeveloperMayRelayASupportCommandOnlyWhereTheProcessAllowsIt()
    {
        var relay = new DebugSupportCommandRelayCommand(new ReplaceLoavesCommand { Loaves = 9, Baker = new(session.Baker) });
        var refused = Assert.Throws<SdkException>(() => session.Run(relay));
        Assert.Equal("DebugSupportCommandRelayCommand has not been enabled!", refused.InnerException!.Message);

        // The switch is static and holds for the whole process, so the finally block must turn it
        // off again or later tests would run with it on.
        DebugSupportCommandRelayCommand.AllowExecution();
        try
        {
            session.Run(relay);
        }
        finally
        {
            DebugSupportCommandRelayCommand.DisallowExecution();
        }
        // The relay does not change the player itself but sends a message. Its bytes, the first
        // argument of the Send call, come back here as the next delivery.
        session.Services.Answers["InboxService.GetPayload"] = _ => session.Services.CallsOf("InboxService.Send")[0][0];
        session.Run(new ExecuteInboxCommand());

        Assert.Equal(9, session.Baker.Loaves);
    }

    [Fact]
    public void OneCommandTakesOneInboxMessage()
    {
        session.Services.Answers["InboxService.GetPayload"] = _ => TrustedMessage(new GiveLoavesCommand { Loaves = 1 });

        // The first request is still pending when the second comes, since messages wait for the
        // command to end. The second is logged and dropped, so one loaf is added, not two.
        session.Run(context =>
        {
            context.ModelService.ExecuteInboxCommand();
            context.ModelService.ExecuteInboxCommand();
        });

        Assert.Equal(1, session.Baker.Loaves);
        Assert.Equal("Error: ExecuteInboxCommand requested while command already pending!",
            Assert.Single(session.Services.Log.Errors));
    }

    [Fact]
    public void ADeletedModelStaysUntilTheCommandEndsEvenWhenItFails()
    {
        var oven = session.Game.ModelManager.Create<Oven>();

        Assert.Throws<SdkException>(() => session.Run(context =>
        {
            context.ModelService.Delete(oven);
            // Delete only marks the oven; code later in the same command still finds it. The
            // removal happens at the end, even though the next line throws.
            Assert.Contains(oven.RefId, context.ModelService.GetAllModels());
            throw new InvalidOperationException("burnt");
        }));

        Assert.DoesNotContain(oven.RefId, session.Game.ModelManager.GetAllModels());
    }

    [Fact]
    public void LostAnalyticsNeitherFailACommandNorHideWhyItFailed()
    {
        session.Services.Answers["AnalyticService.SendEvent"] = _ => throw new IOException("no line");

        // The bake succeeds although its analytics fail. The next command fails by itself, and its
        // own message, burnt, must survive the IOException. Each leaves one log entry, which makes
        // two.
        session.Run(new BakeCommand { Loaves = 1, Baker = new(session.Baker) });
        var failure = Assert.Throws<SdkException>(() => session.Run(_ => throw new InvalidOperationException("burnt")));

        Assert.Equal(1, session.Baker.Loaves);
        Assert.Equal("burnt", failure.InnerException!.Message);
        Assert.Equal(2, session.Services.Log.Errors.Count(
            entry => entry.StartsWith("Error: Failed to send analytics events for command", StringComparison.Ordinal)));
    }

    /// <summary>
    /// The clock stands at 10,000 ms. A command at 8000 is 2000 ms old and passes on the server,
    /// while one at 7999 is 2001 ms old and is refused. The device accepts both.
    /// </summary>
    [Theory]
    [InlineData(8000, false, true)]
    [InlineData(7999, false, true)]
    [InlineData(8000, true, true)]
    [InlineData(7999, true, false)]
    public void TheServerRefusesCommandsFromTooFarInThePast(long time, bool onServer, bool accepted)
    {
        var game = new BakerySession(onServer: onServer, clock: new FixedClock(10_000));
        game.Services.Time = time;

        var failure = Record.Exception(() => game.Run(new LookCommand()));

        Assert.Equal(accepted, failure is null);
    }

    /// <summary>
    /// The reader expects exactly this order: kind, action id, full type name, JSON. The id is new
    /// for each delivery.
    /// </summary>
    void DeliverSupportCommand(Type type, string json) => session.Deliver(message => message
        .Write((byte)InboxMessageType.SupportCommand)
        .Write(Guid.NewGuid())
        .Write(type.FullName!)
        .Write(json));

    static byte[] TrustedMessage(TrustedCommand command)
    {
        // BuildCopy gives the caller bytes of its own, as the builder is disposed when the method
        // returns.
        using var builder = BroxMessageBuilder.Package(1024);
        return builder
            .Write((byte)InboxMessageType.TrustedCommand)
            .Write(BakerySession.Serializer.SerializeWithType(command))
            .BuildCopy();
    }

    /// <summary>
    /// Time stands still, so a command's age is exact to the millisecond.
    /// </summary>
    sealed class FixedClock(long unixMilliseconds) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeMilliseconds(unixMilliseconds);
    }

    sealed class ParameterCommand(List<string> journal, Action<ModelCommandContext> script)
        : ScriptedCommand(script), IAnalyzeableCommand
    {
        public void RecordProperties(IRecordable recordable) => journal.Add("parameters");
    }

    /// <summary>
    /// Returns each command as it came, so it records the order without influencing it. Only the
    /// second method notes the command's name.
    /// </summary>
    sealed class JournalFilter(List<string> journal) : IModelManagerFilter
    {
        public IModelCommand FilterAnalyzableCommand(IModelCommand command)
        {
            journal.Add("filter for analytics");
            return command;
        }

        public IModelCommand FilterModelCommand(
            IModelCommand command, ModelCommandContext context, IPrimaryModel primaryModel)
        {
            journal.Add($"filter {command.GetType().Name}");
            return command;
        }
    }

    sealed class Bread(List<string> journal) : Model, IAnalyzable
    {
        public IEmitsRecords GetAnalyticsView() => new View(this);

        public void DeleteAnalyticsView() => journal.Add("delete");

        /// <summary>
        /// Supplies just enough for the bread to have an analytics view. The copy is the bread
        /// itself and changes record nothing, so the view adds no steps to the journal.
        /// </summary>
        sealed class View(Bread bread) : Analyzable<Bread>(bread)
        {
            protected override Bread GetCopy(Bread actual) => actual;

            protected override void RecordSnapshot() => recordable.RecordField("RefId", actual.RefId);

            protected override void RecordChange()
            {
            }

            protected override bool HasObject(Bread other) => ReferenceEquals(actual, other);

            protected override int HashCode() => 1;
        }
    }
}
