/*
 * Looks up a shard item by its id.
 */
namespace Corvel.Model.Ged;

/// <summary>Finds shards.</summary>
public interface IShardDefinitionProvider
{
    ShardItemDefinition GetShardItemDefinitionWithId(string id);
}
