namespace Brox.Sdk.Iap;

/// <summary>The shared model that records a player's store purchases.</summary>
public class WalletModel : SharedModel;
