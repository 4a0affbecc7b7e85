namespace Corvel;

/// <summary>A step of the start of the game that makes one feature ready. Its services are injected before it runs.</summary>
public interface IStrategy
{
    Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken);
}

/// <summary>A step of the start of the game that ends with something for the steps after it.</summary>
public interface IStrategy<T>
{
    Task<T> ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken);
}
