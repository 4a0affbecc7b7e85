namespace Corvel.Model.GamingTable;

using Orlend.Sdk.ModelFramework;

/// <summary>The table at which weak heroes borrow the strength of the best.</summary>
public sealed class GamingTableModel : Model;
