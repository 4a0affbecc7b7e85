namespace Brox.Sdk;

/// <summary>For whom and on which side a game session is created.</summary>
public interface ICreateSessionContext
{
    IdentificationDescriptor Identification { get; }

    HostingDescriptor Hosting { get; }

    ConnectionDescriptor? Connection { get; }

    IServiceProvider Services { get; }
}

/// <summary>The player of the session.</summary>
public sealed class IdentificationDescriptor
{
    public bool IsNew { get; set; }

    public Guid PublicId { get; set; }
}

/// <summary>The version of the game that runs the session.</summary>
public sealed class HostingDescriptor
{
    public string? CurrentVersion { get; set; }
}

/// <summary>The version of the game on the connected device.</summary>
public sealed class ConnectionDescriptor
{
    public string? ClientVersion { get; set; }
}
