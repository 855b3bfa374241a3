/*
 * Looks up where a service runs, checks the backend's health, lists heroes and items, and reads or
 * changes the player's item builds. Each method returns a routine that makes one request and gives
 * its callback a typed reply. The health check and the two lists go out with no credential
 * headers, so they work before a login; the other calls add the session token if there is one.
 * Nothing is cached here, so each call asks anew.
 */
using System.Text.Json;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>Whether and where the backend is, the heroes and items that it knows, and the builds that players keep.</summary>
public sealed partial class Service
{
    /// <summary>
    /// Goes to the discovery host, not the API host. The answer is only handed to the callback: to
    /// use it, the caller passes it on, for example to setAPIHostURL. Both values are escaped, so a
    /// name such as "a&amp;b" is sent as a%26b and can't add a parameter.
    /// </summary>
    public IEnumerator<Wait> DiscoverService(string serviceName, string env, Action<DiscoverServiceResponse>? callback) =>
        Get(serviceDiscoveryHostURL, $"/api/v1/servicediscovery/discover?serviceName={serviceName}&env={env}", callback);

    public IEnumerator<Wait> HealthCheck(Action<HealthCheckResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/health/check", callback, Access.Anybody);

    public IEnumerator<Wait> ListHeroes(Action<ListHeroesResponse>? callback) => Get(apiHostURL, $"/api/v1/hero/", callback, Access.Anybody);

    public IEnumerator<Wait> ListItems(Action<ListItemsResponse>? callback) => Get(apiHostURL, $"/api/v1/item/", callback, Access.Anybody);

    /// <summary>
    /// A null heroID is sent as an empty value, "heroID=", and the parameter itself stays in the
    /// query.
    /// </summary>
    public IEnumerator<Wait> GetMyItemBuilds(string? heroID, Action<GetMyItemBuildsResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/me/itembuild?heroID={heroID}", callback);

    /// <summary>Slots count from 1.</summary>
    public IEnumerator<Wait> UpdateMyItemBuild(string? heroID, int slot, string? name, TDHItemSet[] itemSets, Action<UpdateMyItemBuildResponse>? callback) =>
        Put(apiHostURL, $"/api/v1/me/itembuild", new ItemBuildChange(heroID, slot, name, itemSets), callback);

    public sealed class DiscoverServiceResponse : BaseWSResponse
    {
        public string? serviceURL;

        /// <summary>
        /// The entry must be there or GetProperty throws; a missing serviceURL inside it gives
        /// null, so check for that even after a success.
        /// </summary>
        protected override void ReadData(JsonElement data) => serviceURL = Text(data.GetProperty("entry"), "serviceURL");
    }

    public sealed class HealthCheckResponse : BaseWSResponse
    {
        public string? status;

        protected override void ReadData(JsonElement data) => status = Text(data, "status");
    }

    public sealed class ListHeroesResponse : BaseWSResponse
    {
        public List<TDHHero>? heroes;

        /// <summary>
        /// Read accepts an empty list but throws when the key is missing or null, so after a
        /// success heroes is not null.
        /// </summary>
        protected override void ReadData(JsonElement data) => heroes = Read<List<TDHHero>>(data, "heroes");
    }

    public sealed class ListItemsResponse : BaseWSResponse
    {
        public List<TDHItem>? items;

        protected override void ReadData(JsonElement data) => items = Read<List<TDHItem>>(data, "items");
    }

    public sealed class GetMyItemBuildsResponse : BaseWSResponse
    {
        public List<TDHItemBuild>? itemBuilds;

        protected override void ReadData(JsonElement data) => itemBuilds = Read<List<TDHItemBuild>>(data, "itemBuilds");
    }

    public sealed class UpdateMyItemBuildResponse : BaseWSResponse
    {
        public TDHItemBuild? itemBuild;

        protected override void ReadData(JsonElement data) => itemBuild = Read<TDHItemBuild>(data, "itemBuild");
    }
}
