namespace Tidehold.API;

/// <summary>Sees every refusal of the backend before its caller does. It must call the completion once, with whether it dealt with it.</summary>
public delegate void FirstTierErrorHandler(BaseWSResponse resp, Action<bool> completion, string apiTrackCode);
