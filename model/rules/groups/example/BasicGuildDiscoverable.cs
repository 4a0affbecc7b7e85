/*
 * Adds nothing to its base; BasicGuildSharedModel fills and saves it.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class BasicGuildDiscoverable : GuildDiscoverableBase;
