/*
 * Supplies a command executor and its commands for tests of command sending. The methods of
 * ShopDesk add a line to Heard, so a test can read which one was reached and with what values.
 * Order stays open until the test completes Delivery, and Ring fails one frame late.
 */
namespace Corvel.Client.Tests.UI.Binding;

/// <summary>Writes down the commands that reach it.</summary>
public sealed class ShopDesk : Component, IClientCommandExecutor
{
    public List<string> Heard { get; } = [];

    public void Buy(BuyClientCommand command) => Heard.Add($"buy {command.Ware} for {command.Price}");
    public void BuyLamp(BuyLampClientCommand command) => Heard.Add($"buy lamp {command.Ware}");
    public void Search(SearchClientCommand command) => Heard.Add($"search {command.Words}");

    /// <summary>Until then the desk is busy with an order.</summary>
    public TaskCompletionSource Delivery { get; set; } = new();

    public Task Order(OrderClientCommand command)
    {
        Heard.Add("order");
        return Delivery.Task;
    }

    /// <summary>
    /// The exception ends up in the returned task a frame after the call, not in the caller's
    /// hands.
    /// </summary>
    public async Task Ring(RingBellClientCommand command)
    {
        Heard.Add("ring");
        await Loop.NextFrame();
        throw new InvalidOperationException("the bell broke");
    }
}

public class BuyClientCommand : IClientCommand
{
    /// <summary>
    /// A field here and a property below, so that both kinds of member can be filled.
    /// </summary>
    public string Ware = "";
    public int Price { get; set; }
}

/// <summary>
/// It also fits the parameter of Buy; the line in Heard tells which method got it.
/// </summary>
public sealed class BuyLampClientCommand : BuyClientCommand;

public sealed class OrderClientCommand : IClientCommand;

public sealed class RingBellClientCommand : ISystemClientCommand;

public sealed class SearchClientCommand : IClientCommand, IValidatingCommand
{
    public string Words = "";

    public bool Validate() => Words.Length > 2;

    public void PopulateWithTestData(bool valid) => Words = valid ? "lamp" : "";
}
