/*
 * Carries the player's id, the game version, the IsNew flag and the services into session
 * creation. The constructor fixes every property, and the choice of constructor decides which
 * services are there: given a logger, ServiceProvider stays null; given a provider, the logger is
 * looked up in it.
 */
namespace Brox.Sdk;

/// <summary>The older form of the session-creation context.</summary>
public sealed class CreateSessionContext
{
    public Guid PublicId { get; }

    public string CurrentVersion { get; }

    public bool IsNew { get; }

    public ILoggingService? LoggingService { get; }

    public IServiceProvider? ServiceProvider { get; }

    /// <summary>
    /// IsNew is false through this constructor.
    /// </summary>
    public CreateSessionContext(Guid publicId, string currentVersion, ILoggingService loggingService)
        : this(publicId, currentVersion, false, loggingService)
    {
    }

    public CreateSessionContext(Guid publicId, string currentVersion, bool isNew, ILoggingService loggingService)
    {
        PublicId = publicId;
        CurrentVersion = currentVersion;
        IsNew = isNew;
        LoggingService = loggingService;
    }

    public CreateSessionContext(Guid publicId, string currentVersion, bool isNew, IServiceProvider serviceProvider)
    {
        PublicId = publicId;
        CurrentVersion = currentVersion;
        IsNew = isNew;
        ServiceProvider = serviceProvider;
        // Stays null when the provider has no logger registered.
        LoggingService = serviceProvider.GetService<ILoggingService>();
    }
}
