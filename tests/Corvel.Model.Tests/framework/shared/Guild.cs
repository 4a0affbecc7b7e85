namespace Corvel.Model.Tests.Framework;

using Orlend.Sdk.ModelFramework;

/// <summary>A shared model of the tests' own: bakers who collect flour together.</summary>
public sealed class Guild : SharedModel, INestedModelContainer
{
    public long RunningRefId { get; set; }

    public int Flour { get; set; }

    public List<Mill> Mills { get; set; } = [];
}

public sealed class Mill : Model
{
    public int Turns { get; set; }
}

/// <summary>A shared model that cannot hold other models.</summary>
public sealed class Noticeboard : SharedModel;

/// <summary>Adds flour and thanks the sender, or everybody.</summary>
public sealed class GiveFlourCommand : SharedCommand
{
    public int Flour { get; set; }

    public bool ThankEverybody { get; set; }

    public bool Spill { get; set; }

    public override void Execute(SharedCommandContext context)
    {
        ((Guild)context.SharedModel).Flour += Flour;
        context.SendTrustedCommand(new GiveLoavesCommand { Loaves = 1 }, ThankEverybody);
        if (Spill) throw new InvalidOperationException("spilt");
    }
}

public sealed class TurnMillCommand : SharedCommand
{
    public ModelRef<Mill> Mill { get; set; } = new();

    public override void Execute(SharedCommandContext context) => Mill.Ref!.Turns++;
}
