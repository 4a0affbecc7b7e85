namespace Brox.Sdk;

/// <summary>Holds downloaded content until the session takes it over.</summary>
public interface IContentService
{
    byte[] GetContent(Guid transactionId);
}
