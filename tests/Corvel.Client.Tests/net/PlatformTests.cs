/*
 * Joins a Device to a GameService in the same process and checks the platform commands that pass
 * between them: analytics uploads, callbacks, account linking and moderation. A test either calls
 * the device pipeline and looks at what the service recorded, or uses Push to send a frame from
 * the service and looks at what the pipeline's events told. Both ends share one manual clock, so
 * an answer arrives only once the device is played. The constructor joins the device before a test
 * begins, so that the service already has its first player.
 */
namespace Corvel.Client.Tests.Net;

using ProfanityStatus = Orlend.Sdk.Pipeline.ProfanityStatus;

/// <summary>What the pipeline carries besides commands, content and models.</summary>
public sealed class PlatformTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly GameService service;
    readonly DirectTransport transport;
    readonly Device device;

    public PlatformTests()
    {
        service = new(new Orchard(clock), Orchard.Serializer, clock);
        transport = new(service);
        device = new Device(new Orchard(clock), clock, transport).Join();
        // Joining leaves a report of its own. It is cleared so that a test can count its own
        // reports from zero.
        device.Reports.Clear();
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Writes a frame to the first player and plays a moment, so that the frame has reached the
    /// device before the caller looks.
    /// </summary>
    void Push(PlatformCommand kind, Action<BroxMessageBuilder> writeBody)
    {
        service.Players[0].Push(kind, writeBody);
        device.Play(0.2);
    }

    [Fact]
    public void AnalyticsAreNumberedLikeCommandsAndAcknowledged()
    {
        // The middle chunk is empty on purpose. The upload is not awaited here, so the pick and
        // the registration go out while it may still be under way.
        var upload = device.Pipeline.SendClientAnalyticsAsync(new([new([1, 2]), new([]), new([3])]), default);
        device.Pick(1);
        device.Pipeline.RegisterPnsHandle("handle");
        device.Pick(2);
        device.Until(() => upload.IsCompletedSuccessfully);

        // LoadModel comes from the join in the constructor. The other four must stand in the order
        // of the calls above, so nothing overtakes the upload.
        Assert.Equal(
            [PlatformCommand.LoadModel, PlatformCommand.ClientAnalytics, PlatformCommand.ModelCommand, PlatformCommand.NotificationRegister, PlatformCommand.ModelCommand],
            service.Players[0].Requests);
        Assert.Empty(service.Faults);
    }

    [Fact]
    public void LeaderboardsAndValuesArrive()
    {
        // Three events write into one list, so the comparison covers their order among each other
        // as well as their values.
        var told = new List<string>();
        device.Pipeline.OnGetLeaderboard += (id, count, skip, entries) =>
            told.Add($"{id} {count} {skip} {string.Join(" ", entries.Select(entry => $"{entry.Id}:{entry.Score}"))}");
        device.Pipeline.OnLeaderboardGetEntryIndex += (request, status, _, entry, index) => told.Add($"{request} {status} {entry} {index}");
        device.Pipeline.OnAnalyticsValueResponse += (status, type, value) => told.Add($"{status} {type} {value}");

        Push(PlatformCommand.GetLeaderboard, frame => frame.Write("apples").Write(2).Write(0).Write("Marta").Write(9).Write("Agnes").Write(7));
        Push(PlatformCommand.Callback, frame => frame.Write((byte)PlatformCallback.Leaderboard).Write(5L)
            .Write((byte)LeaderboardResponseStatus.OK).Write((byte)LeaderboardValueType.Position).Write("apples").Write("Marta").Write(3u));
        // This frame ends after the entry's name. With no position to read, the event must tell an
        // index of -1.
        Push(PlatformCommand.Callback, frame => frame.Write((byte)PlatformCallback.Leaderboard).Write(6L)
            .Write((byte)LeaderboardResponseStatus.NotFound).Write((byte)LeaderboardValueType.Position).Write("apples").Write("Eve"));
        Push(PlatformCommand.Callback, frame => frame.Write((byte)PlatformCallback.Analytics).Write(7L)
            .Write((byte)AnalyticsResponseStatus.OK).Write((byte)AnalyticsValueType.Pltv).Write(12));
        // Nothing follows the status here, so the event falls back to the type Unknown and the
        // value 0.
        Push(PlatformCommand.Callback, frame => frame.Write((byte)PlatformCallback.Analytics).Write(8L).Write((byte)AnalyticsResponseStatus.Timeout));
        // None of the three events may fire for this callback. It has to end as the single report
        // checked last.
        Push(PlatformCommand.Callback, frame => frame.Write((byte)PlatformCallback.PushNotification));

        Assert.Equal(
            ["apples 2 0 Marta:9 Agnes:7", "5 OK Marta 3", "6 NotFound Eve -1", "OK Pltv 12", "Timeout Unknown 0"], told);
        Assert.Contains("Received unknown platform callback PushNotification", Assert.Single(device.Reports));
    }

    /// <summary>The service takes no id that the games platform has not signed, and says so without a callback.</summary>
    [Fact]
    public void AnAccountIsLinked()
    {
        var links = new List<(Guid, Guid)>();
        device.Pipeline.AccountEnable(AccountType.GooglePlay, "marta", (token, publicId) => links.Add((token, publicId)));
        device.Play(0.2);
        var (restoreToken, player) = (Guid.NewGuid(), Guid.NewGuid());
        // True is followed by the token and the player, in the order of the callback's arguments.
        // False below carries neither and must add no second link.
        Push(PlatformCommand.AccountEnableV3, frame => frame.Write(true).Write(restoreToken).Write(player));
        Push(PlatformCommand.AccountEnableV3, frame => frame.Write(false));

        Assert.Equal([(restoreToken, player)], links);
    }

    /// <summary>
    /// The moderator never answers, so only the checker's own time limit can end the wait. It is
    /// still open after 9 seconds and over after 11.
    /// </summary>
    [Fact]
    public void WhoeverNeverGetsAVerdictGoesOnWithoutOne()
    {
        var verdict = new BroxProfanityChecker(new SilentModerator(), default).CheckForProfanityAsync("Lamplighters", ModerationValueType.Name);
        device.Play(9);
        Assert.False(verdict.IsCompleted);
        device.Play(2);
        // The alias at the top names the SDK's status, while the checker answers with the game's
        // own type, hence the full name.
        Assert.Equal(Corvel.Model.Club.ProfanityStatus.Unchecked, verdict.Ended());
    }

    sealed class SilentModerator : IProfanityEvaluator
    {
        /// <summary>
        /// Nobody keeps the source, so its task can never complete, and cancelling the token does
        /// not end it either.
        /// </summary>
        public Task<ProfanityStatus> EvaluateNameAsync(string name, CancellationToken token) => new TaskCompletionSource<ProfanityStatus>().Task;

        public Task<ProfanityStatus> EvaluateMessageAsync(string message, CancellationToken token) => EvaluateNameAsync(message, token);
    }

    /// <summary>A failure that passes is tried once more, under a number of its own.</summary>
    [Theory]
    [InlineData(ModerationStatus.TooManyRequests, ModerationStatus.Pass, ProfanityStatus.Clean)]
    [InlineData(ModerationStatus.Timeout, ModerationStatus.Error, ProfanityStatus.Error)]
    [InlineData(ModerationStatus.Fail, null, ProfanityStatus.Profane)]
    [InlineData(ModerationStatus.Disabled, null, ProfanityStatus.Error)]
    public void PassingFailuresOfModerationAreTriedAgain(ModerationStatus first, ModerationStatus? second, ProfanityStatus verdict)
    {
        var asked = new List<long>();
        // The first request gets the first answer and later ones the second. Where second is null,
        // one more request would throw here instead of passing unnoticed.
        service.Moderate = (requestId, _) =>
        {
            asked.Add(requestId);
            return asked.Count == 1 ? first : second!.Value;
        };
        using var evaluator = new ProfanityEvaluator(device.Pipeline, null);

        Assert.Equal(verdict, device.Await(evaluator.EvaluateMessageAsync("Good bread", default)));
        // Distinct ids are counted, so a second try under the old number would give 1 instead of
        // 2.
        Assert.Equal(second is null ? 1 : 2, asked.Distinct().Count());
    }
}
