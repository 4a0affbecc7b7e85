namespace Corvel.Client.Tests.Net;

using Orlend.Sdk.ModelFramework;

/// <summary>A small game of its own for the road to the service: a gardener picks apples, some of them by luck.</summary>
public sealed class Orchard(TimeProvider clock) : IGameEntryPoint2
{
    public static readonly ISerializer Serializer = new JsonSerializer();

    public IGameSession CreateSession(ICreateSessionContext context) => new GameManager(
        Serializer, [new ContentDefinition { Type = "Almanac" }, Record<GardenerRecord>(), Record<BasicGuildDiscoverable>()],
        new DefaultSupportViewDefinitionProvider([]), new SupportSearchIndexDefinition(), [], () => new Gardener(), context, null, clock);

    public IGameSession CreateSession(CreateSessionContext context) => throw new NotSupportedException();

    static ContentDefinition Record<T>() => new() { Type = typeof(T).Name, Deserialize = (data, _) => Serializer.Deserialize<T>(data) };
}

public sealed class Gardener : PrimaryModel
{
    public int Apples { get; set; }

    /// <summary>Every command that counted, so that one too many or out of order shows.</summary>
    public List<int> Picked { get; set; } = [];

    public RandomModel Luck { get; set; } = new(7);

    public DynamicModelRef<Shed>? Shed { get; set; }
}

public sealed class Shed : Model
{
    public int Ladders { get; set; }
}

static class GardenerExtensions
{
    extension(ServicePlayer player)
    {
        public Gardener Gardener => (Gardener)player.Game.Primary;
    }
}

/// <summary>What other gardeners may see.</summary>
public sealed class GardenerRecord : ICacheableDiscoverable
{
    public Guid Id { get; set; }

    public int Apples { get; set; }
}

public abstract class GardenerCommand : ModelCommand
{
    public ModelRef<Gardener> Gardener { get; set; } = new();
}

public sealed class PickCommand : GardenerCommand
{
    public int Apples { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        if (Apples < 0) throw new InvalidOperationException("Apples do not grow back.");
        var gardener = Gardener.Ref!;
        gardener.Apples += Apples + gardener.Luck.Next(10);
        gardener.Picked.Add(Apples);
    }
}

/// <summary>Does something else on the device than on the service.</summary>
public sealed class CheatCommand : GardenerCommand
{
    public override void Execute(ModelCommandContext context) =>
        Gardener.Ref!.Apples += context.CreateSessionContext.IsClient() ? 1000 : 1;
}

/// <summary>Is too long for any frame.</summary>
public sealed class ShoutCommand : GardenerCommand
{
    public string Text { get; set; } = new('!', 2_000_000);

    public override void Execute(ModelCommandContext context)
    {
    }
}

public sealed class BuildShedCommand : GardenerCommand
{
    public override void Execute(ModelCommandContext context)
    {
        Gardener.Ref!.Shed = context.ModelService.CreateDynamicModel<Shed>();
        Gardener.Ref.Shed.Ref!.Ladders = 2;
    }
}

/// <summary>Has the service send a present to the player's own inbox.</summary>
public sealed class AskForPresentCommand : GardenerCommand
{
    public override void Execute(ModelCommandContext context) =>
        context.SendTrustedCommand(new PresentCommand { Gardener = Gardener });
}

public sealed class LadderCommand : TrustedCommand, ITrustedCommandWithDependencies
{
    public ModelRef<Gardener> Gardener { get; set; } = new();

    public IEnumerable<ModelRef> GetDynamicDependencies(IPrimaryModel primaryModel) => [((Gardener)primaryModel).Shed!];

    public override void Execute(ModelCommandContext context) => Gardener.Ref!.Shed!.Ref!.Ladders++;
}

public sealed class PresentCommand : TrustedCommand
{
    public ModelRef<Gardener> Gardener { get; set; } = new();

    public override void Execute(ModelCommandContext context) => Gardener.Ref!.Apples += 5;
}
