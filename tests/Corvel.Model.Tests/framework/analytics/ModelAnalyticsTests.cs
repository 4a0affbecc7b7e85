/*
 * Checks the analytics event sent after a command: its properties and the model changes in its
 * treemap. A model supplies a view that first records a full snapshot and later the difference
 * from its last copy. Shelf and ShelfView are a small model and view for this, and session.Run
 * drives the commands. The events are read back from the calls recorded by the session's fake
 * services.
 */
namespace Corvel.Model.Tests.Framework;

using Orlend.Sdk.ModelFramework;

public sealed class ModelAnalyticsTests
{
    readonly BakerySession session = new();
    readonly Shelf shelf = new() { Loaves = 5 };

    /// <summary>
    /// The first argument of the latest send. Reading this before an event was sent fails on the
    /// index.
    /// </summary>
    AnalyticsEvent LastEvent => (AnalyticsEvent)session.Services.CallsOf("AnalyticService.SendEvent")[^1][0]!;

    [Fact]
    public void AnEventCarriesAllFieldsOfANewModelAndThenOnlyWhatChanged()
    {
        session.Services.Time = 1234;
        session.Game.ModelManager.RegisterModel(shelf);

        session.Run(new LookCommand());
        Assert.Equal("model_event", LastEvent.EventType);
        Assert.Equal(new() { ["command_type"] = "LookCommand", ["command_time"] = "1234" }, LastEvent.Properties);
        Assert.Equal(new() { ["Loaves"] = "5" }, Assert.Single(LastEvent.Treemap!["Shelf"]));

        // Nothing changed since the last event, so the model is missing from the treemap entirely.
        session.Run(new LookCommand());
        Assert.Empty(LastEvent.Treemap!);

        // The copy holds 5 from the previous event, so the delta is 3 - 5 = -2.
        session.Run(_ => shelf.Loaves = 3);
        Assert.Equal(new() { ["Loaves_delta"] = "-2" }, Assert.Single(LastEvent.Treemap!["Shelf"]));
    }

    [Fact]
    public void ADeletedModelReportsItsLastChangesOnce()
    {
        session.Game.ModelManager.RegisterModel(shelf);
        // Takes the first snapshot. Without it there would be no copy to compare with, and the
        // deletion could not report a delta.
        session.Run(new LookCommand());

        session.Run(context =>
        {
            shelf.Loaves = 0;
            context.ModelService.Delete(shelf);
        });
        Assert.Equal(new() { ["Loaves_delta"] = "-5" }, Assert.Single(LastEvent.Treemap!["Shelf"]));

        // The deleted model is no longer watched, so this change must not show up in the next
        // event.
        shelf.Loaves = 9;
        session.Run(new LookCommand());
        Assert.Empty(LastEvent.Treemap!);
    }

    [Fact]
    public void WhatASilentCommandRecordsWaitsForTheNextEvent()
    {
        session.Run(context =>
        {
            context.AnalyticsManager.Analytics.RecordField("open", true);
            // Holds back the event of this command alone: the next command sends one again, and
            // the recorded field travels with it.
            context.AnalyticsManager.TrackAnalytics = false;
        });
        Assert.Empty(session.Services.CallsOf("AnalyticService.SendEvent"));

        session.Run(new LookCommand());

        Assert.Equal("True", LastEvent.Properties["open"]);
        Assert.Equal("LookCommand", LastEvent.Properties["command_type"]);
    }

    [Fact]
    public void ABrokenViewIsDroppedAndTheEventStillSent()
    {
        shelf.Broken = true;
        session.Game.ModelManager.RegisterModel(shelf);

        // The view throws while its snapshot is recorded. That costs the model its entry and logs
        // one warning, but neither the command nor its event fails.
        session.Run(new LookCommand());

        Assert.Empty(LastEvent.Treemap!);
        Assert.StartsWith("Warn: Error in collecting model snapshots of command LookCommand, message: fell off",
            Assert.Single(session.Services.Log.Entries, entry => entry.StartsWith("Warn", StringComparison.Ordinal)));
    }

    /// <summary>It is the first command of the session, whose services nobody has noted yet.</summary>
    [Fact]
    public void ACommandThatCannotBeRecordedFailsWithItsOwnReason()
    {
        var failure = Assert.Throws<SdkException>(() => session.Run(new HalfScopedCommand()));
        // The session wraps the failure, so the real reason is in the inner exception.
        Assert.StartsWith("ScopeName and ScopeId", failure.InnerException!.Message);
    }

    /// <summary>
    /// Gives a scope id without a scope name. Execute does nothing, so the failure can only come
    /// from recording the command.
    /// </summary>
    sealed class HalfScopedCommand : ModelCommand, IAnalyticsScope
    {
        public string? ScopeId => "12";

        public string? ScopeName => null;

        public override void Execute(ModelCommandContext context)
        {
        }
    }

    sealed class Shelf : Model, IAnalyzable
    {
        ShelfView? view;

        public int Loaves { get; set; }

        public bool Broken { get; set; }

        /// <summary>
        /// The view is kept between calls because it holds the copy that deltas are measured from;
        /// a new view each time would lose that baseline.
        /// </summary>
        public IEmitsRecords GetAnalyticsView() => view ??= new ShelfView(this);

        public void DeleteAnalyticsView()
        {
            // The old view is expired before it is let go, as others may still hold it. A later
            // request would create a fresh one.
            view?.SetExpired();
            view = null;
        }
    }

    sealed class ShelfView(Shelf shelf) : Analyzable<Shelf, int>(shelf)
    {
        /// <summary>
        /// The int is a copy by value, so later changes to the shelf do not alter it.
        /// </summary>
        protected override int GetCopy(Shelf actual) => actual.Loaves;

        protected override void RecordSnapshot()
        {
            // Throws before anything is recorded, so no partial entry is left behind.
            if (actual.Broken) throw new InvalidOperationException("fell off");
            recordable.RecordField(nameof(Shelf.Loaves), actual.Loaves);
        }

        protected override void RecordChange() => recordable.RecordDelta(nameof(Shelf.Loaves), copy, actual.Loaves);

        protected override bool HasObject(Shelf other) => ReferenceEquals(actual, other);

        protected override int HashCode() => 1;
    }
}
