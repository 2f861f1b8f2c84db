namespace Keepfall.Game;

/// <summary>Gives a model of plain sprites the trim of a level style: "m" wood, "t" iron, "j" gold.</summary>
public sealed class NFActionMount3DInToSceneShow : Component
{
    [Authored]
    public sealed class Data
    {
        public string type = "";
        public SpriteVisual[] renderers = [];

        /// <summary>A sprite for each renderer; the last one serves the rest.</summary>
        public Sprite[] materials = [];
    }

    public Data[] datas = [];

    public void ModelEffect_Reset(string typeRuler)
    {
        if (Array.Find(datas, data => data.type == typeRuler) is not { materials: [.., var last] } style) return;
        foreach (var (i, renderer) in style.renderers.Index()) renderer.Sprite = i < style.materials.Length ? style.materials[i] : last;
    }

    public void ResetM() => ModelEffect_Reset("m");

    public void ResetT() => ModelEffect_Reset("t");

    public void ResetJ() => ModelEffect_Reset("j");
}
