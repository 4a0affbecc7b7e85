namespace Brox.Sdk;

/// <summary>The stores that sell for real money.</summary>
public enum StoreType
{
    TestStore = 0,
    AppleAppStore = 1,
    GooglePlayStore = 2,
}
