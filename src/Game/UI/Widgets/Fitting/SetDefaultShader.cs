namespace Keepfall.Game;

/// <summary>Takes the tint off its image's material.</summary>
public sealed class SetDefaultShader : Component
{
    public void MySetDefaultShader() => Get<Image>()?.Material?.Tint = Color.White;
}
