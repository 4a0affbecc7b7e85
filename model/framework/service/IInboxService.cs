namespace Brox.Sdk;

/// <summary>The player's inbox, through which the game service issues trusted commands.</summary>
public interface IInboxService
{
    void Subscribe();

    /// <summary>Takes the next message that is ready to execute.</summary>
    byte[] GetPayload();

    void Send(byte[] payload);

    /// <summary>Sends the typed payload of a command as a message of the given kind.</summary>
    void Send(byte type, byte[] payload);
}
