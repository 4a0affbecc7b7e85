/*
 * Submits stat values, with or without an answer, and reads the aggregated value back; the no-op
 * implementation keeps no totals.
 */
namespace Lumora.Games.Progression.Stats;

/// <summary>Numbers that the platform counts for the player.</summary>
public interface IStatsApi
{
    Task<LumoraResult<SubmitStatRecordResult>> SubmitStatRecordNow(StatRecord record);

    /// <summary>Nobody is told how it went.</summary>
    void SubmitStatRecord(StatRecord record);

    Task<LumoraResult<AggregatedStat>> GetAggregatedStat(string statName);
}

public sealed record StatRecord(string Name, int Value);

public sealed record AggregatedStat(string Name, int Value);

public sealed record SubmitStatRecordResult(StatRecord? SubmittedStat, AggregatedStat? AggregatedStat);

public sealed class NoOpStatsApi : IStatsApi
{
    /// <summary>
    /// Treats the record as the whole total: submitting 5 answers with an aggregate of 5, yet
    /// GetAggregatedStat still gives 0 afterwards.
    /// </summary>
    public Task<LumoraResult<SubmitStatRecordResult>> SubmitStatRecordNow(StatRecord record) =>
        Task.FromResult(new LumoraResult<SubmitStatRecordResult>(new SubmitStatRecordResult(record, new(record.Name, record.Value))));

    public void SubmitStatRecord(StatRecord record)
    {
    }

    /// <summary>
    /// Gives 0 for whatever name is asked, and repeats that name.
    /// </summary>
    public Task<LumoraResult<AggregatedStat>> GetAggregatedStat(string statName) =>
        Task.FromResult(new LumoraResult<AggregatedStat>(new AggregatedStat(statName, 0)));
}
