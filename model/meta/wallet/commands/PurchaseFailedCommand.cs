namespace Orlend.Sdk.Iap;

/// <summary>Notes in the wallet that the store has sold nothing.</summary>
public sealed class PurchaseFailedCommand : ModelCommand
{
    public Guid PurchaseId { get; set; }

    public PurchaseFault Fault { get; set; }

    public string? Message { get; set; }

    public PurchaseFailedCommand()
    {
    }

    public PurchaseFailedCommand(Guid purchaseId, PurchaseFault fault, string? message) => (PurchaseId, Fault, Message) = (purchaseId, fault, message);

    public override void Execute(ModelCommandContext context) =>
        context.SendWalletCommand(new PurchaseFailedSharedCommand { PurchaseId = PurchaseId, FailureStatus = Fault, Message = Message });
}
