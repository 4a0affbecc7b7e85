/*
 * Names the character that was raised. The constructor refuses a null or empty id, but a default
 * value bypasses it and holds null.
 */
namespace Corvel.Model.Battle.Entity;

/// <summary>The character came back from the dead.</summary>
public readonly record struct RaiseCharacterReceipt
{
    public RaiseCharacterReceipt(string receiverId)
    {
        receiverId.ThrowIfNullOrEmpty(nameof(receiverId));
        ReceiverId = receiverId;
    }

    public string ReceiverId { get; }

    public override string ToString() => $"{nameof(RaiseCharacterReceipt)}: {nameof(ReceiverId)} {ReceiverId}";
}
