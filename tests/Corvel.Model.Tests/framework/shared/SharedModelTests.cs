/*
 * Checks how shared models are loaded, changed by commands, referenced and listened to. Load and
 * Execute serialize what they are given, so a test looks at the manager's loaded model through the
 * Guild property, not at the object it passed in. Execute sets the sequence number on the services
 * before it hands them over with the command. Results show in the model's fields, in the error log
 * and in Thanks, which counts the messages sent to the inbox.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class SharedModelTests
{
    static readonly Guid s_guildId = new("11111111-2222-3333-4444-555555555555");
    static readonly Guid s_stranger = new("99999999-0000-0000-0000-000000000000");

    readonly BakerySession session = new();

    Guild Guild => session.Game.SharedModelManager.GetModel<Guild>(s_guildId);

    /// <summary>
    /// Counts over the whole session, so unloading a model does not set it back to zero.
    /// </summary>
    int Thanks => session.Services.CallsOf("InboxService.Send").Count;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AReplayedCommandChangesTheModelButSendsNothingTwice(bool failsAfterSending)
    {
        Load(new Guild());
        var command = new GiveFlourCommand { Flour = 5, Spill = failsAfterSending };

        Execute(command, sequence: 17);
        // The same sequence again adds flour again, 5 + 5 = 10, but the thanks already sent for 17
        // are not repeated, even when the command threw after sending.
        Execute(command, sequence: 17);
        Assert.Equal((10, 1), (Guild.Flour, Thanks));

        session.Game.SharedModelManager.UnloadModel(s_guildId);
        // The fresh model starts at sequence 0 without flour, so replaying 17 must rebuild the 5,
        // while the memory of what was sent outlives the unloading.
        Load(new Guild());
        Execute(command, sequence: 17);
        Assert.Equal((5, 1), (Guild.Flour, Thanks));

        Execute(command, sequence: 18);
        Assert.Equal(2, Thanks);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void ACommandOfAnotherPlayerSendsOnlyWhatIsForEverybody(bool forEverybody, int sent)
    {
        Load(new Guild());

        // Commands without a sender count as the session's own; a stranger's command still changes
        // the model, but its thanks go out here only when meant for everybody.
        Execute(new GiveFlourCommand { Flour = 5, ThankEverybody = forEverybody }, sequence: 1, sender: s_stranger);

        Assert.Equal((5, sent), (Guild.Flour, Thanks));
    }

    [Theory]
    [InlineData(12, 17, true)]
    [InlineData(17, 17, false)]
    [InlineData(20, 17, false)]
    public void OlderDataKeepsTheMemoryOfWhatWasSent(long loadedAt, long startsAt, bool remembered)
    {
        // Data from 12 lies before the remembered 17, so the memory must stay to silence the
        // replay; data from 17 or later makes it needless, and it is dropped.
        session.Baker.HighestExecutedSharedCommand[s_guildId] = 17;

        Load(new Guild(), loadedAt);

        Assert.Equal(startsAt, Assert.Single(session.Game.GetCurrentSharedModelInfos()).Sequence);
        Assert.Equal(remembered, session.Baker.HighestExecutedSharedCommand.ContainsKey(s_guildId));
    }

    [Fact]
    public void NestedModelsAreNumberedDownwardsAndFoundByCommands()
    {
        Load(new Guild { Mills = [new Mill()] });
        var mill = Assert.Single(Guild.Mills);

        // The command travels serialized, so its reference has to be resolved by number, here -1,
        // to the very mill that the loaded guild holds.
        Execute(new TurnMillCommand { Mill = new(mill) }, sequence: 1);

        Assert.Equal((-1, 1), (mill.RefId, mill.Turns));
    }

    [Fact]
    public void AModelThatHoldsNoOthersRefusesCommandsThatNameSome()
    {
        Load(new Noticeboard());

        // The refusal is logged and does not reach the caller as an exception.
        Execute(new TurnMillCommand { Mill = new() { RefId = -1 } }, sequence: 1);

        Assert.Contains(
            "Shared model does not support nested models, but command TurnMillCommand contains shared model ModelRefs. " +
            "Make sure Noticeboard implements INestedModelContainer.",
            Assert.Single(session.Services.Log.Errors));
    }

    [Fact]
    public void AReferenceFollowsItsSharedModel()
    {
        var reference = session.Game.ModelManager.CreateSharedModelRef<Guild>(s_guildId);
        Assert.Null(reference.Ref);

        Load(new Guild());
        Assert.Same(Guild, reference.Ref);

        session.Game.SharedModelManager.UnloadModel(s_guildId);
        Assert.Null(reference.Ref);
        Assert.Null(session.Game.ModelManager.CreateSharedModelRef<Guild>(s_guildId).Ref);
    }

    [Fact]
    public void ListenersHearWhoSentACommand()
    {
        Load(new Guild());
        var heard = new List<Guid>();
        // Kept in a variable because the same delegate must be handed over again to unregister it.
        SharedCommandExecutedDelegate listener = (sender, _) => heard.Add(sender);
        session.Game.SharedModelManager.RegisterOnSharedCommandExecuted(Guild, listener);
        Execute(new GiveFlourCommand(), sequence: 1, sender: s_stranger);

        session.Game.SharedModelManager.UnregisterOnSharedCommandExecuted(Guild, listener);
        Execute(new GiveFlourCommand(), sequence: 2, sender: s_stranger);

        Assert.Equal([s_stranger], heard);
    }

    void Load(SharedModel model, long sequence = 0) => session.Game.SharedModelManager.LoadModel(
        new Description(s_guildId.ToString(), sequence, BakerySession.Serializer.SerializeWithType(model)));

    void Execute(ISharedCommand command, long sequence, Guid sender = default)
    {
        session.Services.Sequence = sequence;
        session.Game.SharedModelManager.ExecuteCommand(
            s_guildId, sender, BakerySession.Serializer.SerializeWithType(command), session.Services);
    }

    sealed record Description(string Id, long Sequence, ArraySegment<byte> Data) : ILoadSharedModelDescription;
}
