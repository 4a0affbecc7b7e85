namespace Corvel.Model.Ged;

using System.Collections;
using System.Text;

/// <summary>Answers look-ups in one content document. Built once, then initialised and validated before the first read.</summary>
public interface IContentProvider
{
    /// <summary>The second step of construction, for providers that need one.</summary>
    void Initialize()
    {
    }

    /// <summary>Checks that no required collection is empty, then every record that can check itself.</summary>
    void Validate(string containerName, ILoggingService? log)
    {
        ThrowIfCollectionMissing(containerName, GetDataEntryCollections(), log);
        // The records check themselves only, so they may do it side by side.
        // Where the pool has one thread only, as in tests that must always go the same way, nobody waits for it.
        ThreadPool.GetMaxThreads(out var helpers, out _);
        Parallel.ForEach(GetDataForValidation(), new() { MaxDegreeOfParallelism = Math.Min(helpers, Environment.ProcessorCount) }, record => record.ThrowIfInvalid());
    }

    IEnumerable<IValidData> GetDataForValidation() => [];

    /// <summary>The collections that must not be empty, by name.</summary>
    IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new Dictionary<string, object?>();

    private static void ThrowIfCollectionMissing(
        string containerName, IReadOnlyDictionary<string, object?> collections, ILoggingService? log)
    {
        if (collections.Count == 0)
        {
            log?.Debug(() => containerName + " has no required entries to validate.");
            return;
        }
        var report = new StringBuilder(
            $"{containerName} requires {collections.Count}:[{string.Join(", ", collections.Keys)}]:");
        foreach (var (name, collection) in collections)
        {
            try
            {
                if (collection is IEnumerable<IValidData> records)
                    records.ThrowIfNullOrEmpty(name);
                else if (collection is IDictionary dictionary)
                    dictionary.ThrowIfNullOrEmpty(name);
            }
            catch (Exception failure)
            {
                report.AppendLine().Append($"Missing {name}.{failure.Message}");
                log?.Error(report.ToString);
                throw;
            }
        }
        report.Append("No data missing.");
        log?.Debug(report.ToString);
    }
}
