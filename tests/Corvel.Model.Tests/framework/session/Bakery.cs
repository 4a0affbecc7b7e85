/*
 * Supplies the models, commands and session that the session tests share. BakerySession connects a
 * real GameManager to fake services, loads or creates the player in its constructor and runs
 * commands through ExecuteCommand. The fakes record the calls and hold what was saved, so a test
 * can start a second session from the bytes of the first. The commands cover the different ways
 * in: directly from the client, as a trusted or support message from the inbox, or as a script.
 */
namespace Corvel.Model.Tests.Framework;

using Orlend.Sdk.ModelFramework;

/// <summary>A small game of its own, on which the sessions of these tests run: a baker with ovens and a cellar.</summary>
public sealed class Baker : PrimaryModel
{
    public int Loaves { get; set; }

    public Oven? Oven { get; set; }

    /// <summary>
    /// Points at an oven that Oven may hold as well; after loading, both must lead to the same
    /// object.
    /// </summary>
    public ModelRef<Oven>? FavouriteOven { get; set; }

    /// <summary>
    /// The cellar is saved apart from the baker, so Ref is null until its own data has been loaded.
    /// </summary>
    public DynamicModelRef<Cellar>? Cellar { get; set; }

    public SharedModelRef<Guild>? Guild { get; set; }
}

public sealed class Oven : Model
{
    public int Heat { get; set; }
}

public sealed class Cellar : Model
{
    public int Sacks { get; set; }
}

public sealed class BakeCommand : ModelCommand
{
    public int Loaves { get; set; }

    public ModelRef<Baker> Baker { get; set; } = new();

    public override void Execute(ModelCommandContext context) => Baker.Ref!.Loaves += Loaves;
}

public sealed class GiveLoavesCommand : TrustedCommand
{
    public int Loaves { get; set; }

    /// <summary>
    /// Models are keyed by RefId and the player is the first to get one, so 1 is the baker. The
    /// message therefore needs no reference.
    /// </summary>
    public override void Execute(ModelCommandContext context) =>
        ((Baker)context.ModelService.GetAllModels()[1]).Loaves += Loaves;
}

public sealed class ReplaceLoavesCommand : SupportCommand
{
    public int Loaves { get; set; }

    public ModelRef<Baker> Baker { get; set; } = new();

    /// <summary>
    /// A support message may carry only the loaves; this fills in the player before Execute uses
    /// the reference.
    /// </summary>
    public override void SetModelRefs(ModelManager modelManager) => Baker = new((Baker)modelManager.Primary);

    public override void Execute(ModelCommandContext context) => Baker.Ref!.Loaves = Loaves;
}

/// <summary>Does what a test says; never sent or saved.</summary>
public class ScriptedCommand(Action<ModelCommandContext> script) : ModelCommand
{
    public override void Execute(ModelCommandContext context) => script(context);
}

/// <summary>
/// Running it leaves the session with nothing new to save.
/// </summary>
public sealed class LookCommand : ModelCommand, IReadOnlyModelCommand;

/// <summary>One session of the game on a device or on a server, with its services.</summary>
public sealed class BakerySession
{
    public static readonly ISerializer Serializer = new JsonSerializer();

    public FakeGameServices Services { get; } = new();

    public GameManager Game { get; }

    public Baker Baker => (Baker)Game.Primary;

    /// <summary>What the session wants stored in place of the data that it was given.</summary>
    public ArraySegment<byte> Stored { get; }

    public BakerySession(byte[]? saved = null, bool onServer = false, TimeProvider? clock = null,
        IModelMigrationService? migrations = null)
    {
        ICreateSessionContext context = new CommandPipelineCreateSessionContext(Services.Log, "1.0");
        Game = new GameManager(Serializer, [], new DefaultSupportViewDefinitionProvider([]),
            new SupportSearchIndexDefinition(), [], () => new Baker(), onServer ? new ServerContext(context) : context,
            migrations, clock);
        // Without saved bytes the data is empty, and the manager makes a new player with the
        // factory above.
        Stored = Game.LoadModel(new LoadModelDescription { Type = ModelType.Primary, Data = saved ?? [] }).Data;
        Game.CreateSharedModelManager();
    }

    public void Run(IModelCommand command) => Game.ExecuteCommand(Services, command);

    public void Run(Action<ModelCommandContext> script) => Run(new ScriptedCommand(script));

    /// <summary>
    /// Returns the player's bytes only. A dynamic model saved along with it stays in Services.Saved
    /// under its own id.
    /// </summary>
    public byte[] Save()
    {
        Game.Save(Services);
        return Services.Saved[""];
    }

    /// <summary>Lets the inbox deliver one message and executes it.</summary>
    public void Deliver(Func<BroxMessageBuilder, BroxMessageBuilder> write)
    {
        using var builder = BroxMessageBuilder.Package(1024);
        // The copy is needed because the builder is disposed on return, while the answer stays set
        // and can hand out the same message again.
        var message = write(builder).BuildCopy();
        Services.Answers["InboxService.GetPayload"] = _ => message;
        Run(new ExecuteInboxCommand());
    }

    /// <summary>
    /// Passes every value on unchanged, so a server session differs from a device session in the
    /// type of its context, not in its contents.
    /// </summary>
    sealed class ServerContext(ICreateSessionContext device) : ICreateSessionContext
    {
        public IdentificationDescriptor Identification => device.Identification;

        public HostingDescriptor Hosting => device.Hosting;

        public ConnectionDescriptor? Connection => device.Connection;

        public IServiceProvider Services => device.Services;
    }
}
