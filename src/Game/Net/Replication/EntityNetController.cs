using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>A networked entity's voice: the server copies its state and events to every client through it.</summary>
public partial class EntityNetController : NetComponent;
