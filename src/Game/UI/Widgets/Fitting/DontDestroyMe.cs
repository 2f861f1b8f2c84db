namespace Keepfall.Game;

/// <summary>Stays when the scene changes.</summary>
public sealed class DontDestroyMe : Component
{
    protected override void OnStart() => Object.SurviveScenes();
}
