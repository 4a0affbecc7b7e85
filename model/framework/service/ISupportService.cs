namespace Brox.Sdk;

/// <summary>Learns what became of a customer-support action.</summary>
public interface ISupportService
{
    void Received(Guid actionId);

    void Consumed(Guid actionId);

    void Failed(Guid actionId, Exception failure);
}
