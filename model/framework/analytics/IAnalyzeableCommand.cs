namespace Orlend.Sdk.ModelFramework;

/// <summary>A command that reports its parameters to analytics.</summary>
public interface IAnalyzeableCommand
{
    void RecordProperties(IRecordable recordable);
}

/// <summary>Marks a command whose event carries no records of models.</summary>
public interface IOmitModelAnalyticsCommand;

/// <summary>A command whose event belongs to a named scope, such as one battle.</summary>
public interface IAnalyticsScope
{
    string? ScopeId { get; }

    string? ScopeName { get; }
}
