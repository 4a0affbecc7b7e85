namespace Orlend.Sdk.ModelFramework;

/// <summary>Takes a table row by row; the first row fixes how many values each row has.</summary>
public interface ISupportViewBuilder
{
    ISupportViewBuilder AddRow();

    ISupportViewBuilder AddValue(int value);

    ISupportViewBuilder AddValue(string? value);

    ISupportViewBuilder AddValue(long value);

    ISupportViewBuilder AddValue(DateTime value);

    ISupportViewBuilder AddKeyValueRow(string key, object value);
}

/// <summary>Takes several named tables, each row by row; each table has its own width.</summary>
public interface ISharedModelViewBuilder
{
    ISharedModelViewBuilder AddView(string viewName);

    ISharedModelViewBuilder AddRow();

    ISharedModelViewBuilder AddValue(int value);

    ISharedModelViewBuilder AddValue(string? value);

    ISharedModelViewBuilder AddValue(long value);

    ISharedModelViewBuilder AddValue(DateTime value);

    ISharedModelViewBuilder AddKeyValueRow(string key, object value);

    ISharedModelViewBuilder AddPlayerReference(Guid playerId);
}
