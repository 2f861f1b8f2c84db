namespace Keepfall.Game;

/// <summary>Template callbacks that take extra colouring off the picture on this object.</summary>
public sealed class RemoveMaterial : Component
{
    public void RemoveM()
    {
        Get<Visual>()!.Material = null;
        DestroyNow();
    }

    public void ResetColor() => Get<Visual>()!.Material?.Tint = Color.White;
}
