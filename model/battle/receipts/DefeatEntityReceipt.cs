/*
 * Tells the animation queue by id who was defeated; no damage or health goes with it.
 */
namespace Corvel.Model.Battle.Entity;

/// <summary>An effect defeated the entity outright.</summary>
public readonly record struct DefeatEntityReceipt
{
    public DefeatEntityReceipt(string receiverId)
    {
        receiverId.ThrowIfNullOrEmpty(nameof(receiverId));
        ReceiverId = receiverId;
    }

    public string ReceiverId { get; }

    public override string ToString() => $"{nameof(DefeatEntityReceipt)}: {nameof(ReceiverId)} {ReceiverId}";
}
