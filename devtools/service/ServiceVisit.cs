namespace Corvel.DevTools;

using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

/// <summary>Lets the game play over a game service of this machine, whose one certificate it believes.</summary>
public sealed class ServiceVisit : Component, ISessionGuest
{
    X509Certificate2 _certificate = null!;
    LocalSupport _support = null!;

    /// <param name="address">Host and port, such as "127.0.0.1:4711".</param>
    /// <param name="certificate">The file that holds the service's certificate.</param>
    public void Plan(string address, string certificate)
    {
        var service = new Uri($"wss://{address}");
        (BuildConfiguration.Active.ServerEndpoint, BuildConfiguration.Active.ServerPort) = (service.Host, service.Port);
        // Its art is part of what developers want to see.
        BuildConfiguration.Active.CustomRuntimeSettings.Add(new() { Name = "UpdateAddressables.UseRemoteAddressables", Value = "true" });
        _certificate = X509CertificateLoader.LoadCertificateFromFile(certificate);
        _support = new(new($"https://{address}"), Trust(_certificate));
        Prefs.SetInt(CommandContextStrategy.OfflineKey, 0);
    }

    /// <summary>Believes this certificate and no other.</summary>
    public static SslClientAuthenticationOptions Trust(X509Certificate2 certificate) => new()
    {
        CertificateChainPolicy = new()
        {
            TrustMode = X509ChainTrustMode.CustomRootTrust,
            CustomTrustStore = { certificate },
            RevocationMode = X509RevocationMode.NoCheck,
        },
    };

    void ISessionGuest.BeforeSession(IocContainer services) => services.RegisterSingleton(Trust(_certificate)).RegisterSingleton<ICustomerSupport>(_support);

    void ISessionGuest.OnPlayerReady(IocContainer services)
    {
    }
}
