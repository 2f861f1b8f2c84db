namespace Keepfall.Game;

/// <summary>What one kind of buff state does to its carrier. Each state has an object of its own.</summary>
public interface IBuffStateAction
{
    /// <summary>True from <see cref="Play"/> to <see cref="Pause"/>.</summary>
    bool Active { get; }

    /// <summary>Called once, with the buff unit of the first layer, whose properties hold the kind's values.</summary>
    void MyStart(NFBuff buffUnit, BuffStateManager.BuffState buffState);

    /// <summary>Called every step. It counts the layers' time down; the manager only ends those that have run out.</summary>
    void Update(NFUnit parentUnit, List<BuffStateElement> buffStateElements, bool stopLogic);

    /// <summary>Called when the state gets its first layer.</summary>
    void Play();

    /// <summary>Called after every add.</summary>
    void AddElementChanged();

    /// <summary>Called when the state loses its last layer, or its carrier is destroyed.</summary>
    void Pause();

    /// <summary>Called when the carrier is destroyed, with a copy of the layers.</summary>
    void MyStop(IEnumerable<BuffStateElement> buffStateElements);
}
