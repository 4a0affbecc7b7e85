/*
 * Carries a store failure or cancellation from the game to the shared wallet by sending
 * PurchaseFailedSharedCommand.
 */
namespace Orlend.Sdk.Iap;

/// <summary>Notes in the wallet that the store has sold nothing.</summary>
public sealed class PurchaseFailedCommand(Guid purchaseId, PurchaseFault fault, string? message) : ModelCommand
{
    public Guid PurchaseId { get; set; } = purchaseId;

    public PurchaseFault Fault { get; set; } = fault;

    public string? Message { get; set; } = message;

    /// <summary>
    /// The fault starts as Canceled here, the enum's zero value, until deserialization sets the
    /// real one.
    /// </summary>
    public PurchaseFailedCommand() : this(default, default, null) { }

    public override void Execute(ModelCommandContext context) =>
        context.SendWalletCommand(new PurchaseFailedSharedCommand { PurchaseId = PurchaseId, FailureStatus = Fault, Message = Message });
}
