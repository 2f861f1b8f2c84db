using System.Collections;

namespace Keepfall.Game;

/// <summary>Grows an effect from nothing to its full size and stops it, whatever becomes of the caster.</summary>
public sealed class NFActionMount_10150Skill : Component, IAddComponentToUnit
{
    /// <param name="para">The names of the tree's values with the effect and with the seconds.</param>
    public void AddFromTree(NFActionTree tree, string[] para)
    {
        if (para is not [var effectKey, var secondsKey, ..]) throw new QelException($"{nameof(NFActionMount_10150Skill)} needs an effect and a time");
        if (tree.GetP<FightEffect>(effectKey) is { } effect) effect.Life.Run(NFFight.current!, ScaleTask(effect, tree.GetP<float>(secondsKey)));
    }

    static IEnumerator ScaleTask(FightEffect effect, float time)
    {
        yield return null;
        for (var elapsed = 0f; elapsed < time; elapsed += QelFixedUpdateManager.deltaTime)
        {
            effect.Transform.LocalScale = new(elapsed / time);
            yield return null;
        }
        effect.Object.SetParent(NFFight.current?.Object, keepWorld: true);
        effect.MyStop();
    }
}
